#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Puts saves on the disk, in order, on a thread of its own, so that a save never costs a picture.
//
// A new text first stands whole in "<path>.tmp"; only then the old file becomes "<path>.bak" and
// the new one takes its place. Whatever moment the app, the disk or the machine dies at, one whole
// text is there.
class SaveWriter {
public:
    struct File {
        std::string path, text;
    };
    struct Outcome {
        std::string path;
        bool written = false;                    // it stands in its place, and was read back
        std::vector<std::string> notes;          // for the crash trail
    };

    ~SaveWriter();
    // The files of one save go together: all are written before the first takes its place, and when
    // one can't be, none does. They take their places in their order, so the first one tells whoever
    // reads them which texts belong together, should the end come in between. A save that still waits
    // is dropped for a newer one of the same files.
    void add(std::vector<File> files);
    // The text in "<path>.tmp" belongs to a save whose first file stands already: it takes its place
    // now, or at the latest before anything new is written there.
    void finish(const std::string& path);
    void forget();                               // what is owed: somebody reads the files as they are
    void run(std::function<void()> work);        // in its turn, when no save is half on the disk
    void wait();                                 // until the disk has, or has refused, all of them
    std::vector<Outcome> take_outcomes();

private:
    struct Job {
        std::vector<File> files;
        std::function<void()> work;              // instead
    };
    void _put(Job job);
    void _run();
    std::vector<Outcome> _write(const std::vector<File>& files);
    bool _settle(const std::string& path, Outcome& outcome);
    bool _prepare(const File& file, const std::string& bytes);
    bool _put_in_place(const std::string& path, const std::string& bytes, Outcome& outcome);

    std::mutex _lock;
    std::condition_variable _changed;
    std::deque<Job> _waiting;
    std::vector<Outcome> _outcomes;
    std::vector<std::string> _owed;              // files of a save that was broken off; only touched by who has the disk
    bool _busy = false, _ending = false;
    bool _said_copy = false;                     // the first rename that had to be a copy is worth a note
    std::thread _thread;
};
