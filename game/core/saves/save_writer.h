#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Writes saves to the disk, in order, on a thread of its own, so that saving never delays a frame.
//
// A new text is first written completely to "<path>.tmp". Only then is the old file renamed to "<path>.bak", and the
// new one takes its place. So there is always one complete text, whenever the app, the disk or the device fails.
class SaveWriter {
public:
    struct File {
        std::string path, text;
    };
    struct Outcome {
        std::string path;
        bool written = false;            // the file has its final name and was read back without errors
        std::vector<std::string> notes;  // for the crash trail
    };

    ~SaveWriter();
    // Writes the files of one save together: all .tmp files are complete before the first is renamed, and if
    // one can't be written, none is renamed. They are renamed in the given order, so if that is interrupted,
    // the first file tells which texts belong together. A save that is still waiting is dropped if a newer
    // one has the same files.
    void add(std::vector<File> files);
    // Completes an interrupted save, whose first file is already in place: "<path>.tmp" takes its place now,
    // or at the latest before anything new is written there.
    void finish(const std::string& path);
    // Drops unfinished renames, because the files are about to be read as they are.
    void drop_unfinished();
    void run(std::function<void()> work);  // calls `work` on the disk thread, between two saves
    void wait();                           // until all saves are written or have failed
    std::vector<Outcome> take_outcomes();

private:
    struct Job {
        std::vector<File> files;
        std::function<void()> work;  // called instead of writing files
    };
    void _enqueue(Job job);
    void _run();
    std::vector<Outcome> _write(const std::vector<File>& files);
    bool _finish_rename(const std::string& path, Outcome& outcome);
    bool _write_tmp(const File& file, const std::string& bytes);
    bool _put_in_place(const std::string& path, const std::string& bytes, Outcome& outcome);

    std::mutex _lock;
    std::condition_variable _changed;
    std::deque<Job> _waiting;
    std::vector<Outcome> _outcomes;
    // Files of an interrupted save that still have to be renamed. Only used while nobody else writes.
    std::vector<std::string> _unfinished;
    bool _busy = false, _ending = false;
    bool _said_copy = false;  // the first rename that had to become a copy has been noted
    std::thread _thread;
};
