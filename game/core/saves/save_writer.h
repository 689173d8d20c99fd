#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Writes saves to the disk, one after the other, on a thread of its own, so that autosaves don't delay a frame.
//
// A new save is first written completely to "<path>.tmp". Then the old file is renamed to "<path>.bak", and the new one
// to "<path>". So there is a complete file at any time, even if the app is killed.
class SaveWriter {
public:
    struct File {
        std::string path, text;
    };
    struct Outcome {
        std::string path;
        bool written = false;            // the file has its final name, and reading it has worked
        std::vector<std::string> notes;  // lines for `CrashTrail`
    };

    ~SaveWriter();
    // Writes files that belong together. All .tmp files are written before the first one is renamed. If one of them
    // can't be written, none is renamed. They are renamed in the given order, so the first file can tell which of the
    // others are missing if that is interrupted. If the same files are added again before they are written, only the
    // newer ones are written.
    void add(std::vector<File> files);
    // Completes a save that was interrupted between two files: renames "<path>.tmp" to "<path>", now or at the latest
    // before the next save of this file.
    void finish(const std::string& path);
    // Forgets the .tmp files that still have to be renamed. Call it before all saves are read again.
    void drop_unfinished();
    void run(std::function<void()> work);  // calls `work` on the thread of this class, between two saves
    void wait();                           // returns when all saves are written or have failed
    std::vector<Outcome> take_outcomes();  // what has happened to the files since the last call

private:
    struct Job {
        std::vector<File> files;
        std::function<void()> work;  // called instead of writing files, if not null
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
    // Paths whose .tmp file is complete but couldn't be renamed yet. Used without the lock: other threads only change
    // it after wait().
    std::vector<std::string> _unfinished;
    bool _busy = false, _ending = false;
    bool _said_copy = false;  // the crash trail already tells that renaming fails here
    std::thread _thread;
};
