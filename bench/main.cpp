/*
 * Runs the benchmarks and prints a table that sets each result beside the time or memory given for
 * comparison. With --start or --play the same program is instead the child process that a
 * benchmark has launched, and it ends inside that call. The benchmarks pass their extra values
 * through counters named "there", "MB" and "share", and Line chooses by them what to show.
 */
#include "Bench.h"
#include "engine/Letters.h"
#include "engine/Log.h"
#include <cstdio>
#include <string>
#include <vector>

namespace {

std::string TimeText(double seconds)
{
    char text[32];
    double shown = seconds >= 1 ? seconds : seconds >= 1e-3 ? seconds * 1e3 : seconds >= 1e-6 ? seconds * 1e6 : seconds * 1e9;
    const char* unit = seconds >= 1 ? "s" : seconds >= 1e-3 ? "ms" : seconds >= 1e-6 ? "µs" : "ns";
    std::snprintf(text, sizeof text, shown < 10 ? "%.2f %s" : "%.0f %s", shown, unit);
    return text;
}

std::string MemoryText(double megabytes)
{
    char text[32];
    std::snprintf(text, sizeof text, "%.1f MB", megabytes);
    return text;
}

std::string ShareText(double share)
{
    char text[32];
    std::snprintf(text, sizeof text, "%.1f %%", share * 100);
    return text;
}

// Prints the text at the right edge of a column.
void Cell(const std::string& text, int width) { std::printf("%*s%s", std::max(0, width - int(CountLetters(text))), "", text.c_str()); }

// One line a benchmark: the median, what a widely used engine needs, and how many times better that is.
class TableReporter : public benchmark::BenchmarkReporter {
public:
    // The widths here have to match those in Line. Returning true lets the benchmarks run.
    bool ReportContext(const Context&) override
    {
        std::printf("%-62s%12s%12s%9s\n", "work", "here", "there", "better");
        return true;
    }

    void ReportRuns(const std::vector<Run>& runs) override
    {
        // With several repetitions the library reports each run and then mean, median and others;
        // only the median gets a line. A benchmark with one repetition has no median, so its run
        // is shown itself.
        for (const Run& run : runs) {
            if (run.error_occurred) std::printf("%-62s %s\n", run.run_name.function_name.c_str(), run.error_message.c_str());
            else if (run.aggregate_name == "median" || run.repetitions == 1) Line(run);
        }
        std::fflush(stdout);
    }

private:
    // A counter that is missing reads as 0, the same as one that was set to 0.
    static double Counter(const Run& run, const char* name)
    {
        auto found = run.counters.find(name);
        return found == run.counters.end() ? 0 : found->second.value;
    }

    static void Line(const Run& run)
    {
        // Looked up by itself and not through Counter, because a share of 0 is a true result and
        // must be shown.
        auto share = run.counters.find("share");
        double size = Counter(run, "MB"), there = Counter(run, "there");
        // processor time doesn't depend on other programs; benchmarks with a time of their own measure it themselves
        double time = run.run_name.time_type == "manual_time" ? run.GetAdjustedRealTime() : run.GetAdjustedCPUTime();
        // The time is given in the benchmark's own unit: 5 in milliseconds, divided by 1000, is
        // 0.005 seconds.
        double seconds = time / benchmark::GetTimeUnitMultiplier(run.time_unit);
        std::printf("%-62s", run.run_name.function_name.c_str());
        Cell(share != run.counters.end() ? ShareText(share->second) : size ? MemoryText(size) : TimeText(seconds), 12);
        Cell(!there ? "" : size ? MemoryText(there) : TimeText(there), 12);
        // Above 1 means better here: 504 µs there and 126 µs here give 4.0x.
        if (there) std::printf("%8.1fx", there / (size ? size : seconds));
        if (double speed = Counter(run, "bytes_per_second")) std::printf("%21s%.0f MB/s", "", speed / 1e6);
        std::printf("\n");
    }
};

}

int StartFor(const std::string& kind);                                          // Start_bench.cpp
int PlayEvening(const std::string& home, std::string_view which, double began); // Felt_bench.cpp

int main(int count, char** arguments)
{
    SetLogFilter(LogLevel::Error); // the table is what counts
    if (count == 3 && std::string(arguments[1]) == "--start") return StartFor(arguments[2]);
    if (count == 5 && std::string(arguments[1]) == "--play") return PlayEvening(arguments[2], arguments[3], std::atof(arguments[4]));
    // The defaults come first, so the same option on the command line replaces them.
    std::vector<std::string> texts{arguments[0], "--benchmark_repetitions=5", "--benchmark_min_time=0.1"};
    // A word without a dash becomes a filter: "Wins" turns into --benchmark_filter=Wins.
    for (int i = 1; i < count; ++i)
        texts.push_back(arguments[i][0] == '-' ? arguments[i] : std::string("--benchmark_filter=") + arguments[i]);
    // Filled only when texts is complete, since adding a string can move the others and leave
    // pointers to their old place.
    std::vector<char*> pointers;
    for (std::string& text : texts) pointers.push_back(text.data());
    int size = int(pointers.size());
    // Takes out the options that it knows and lowers size; what is left is reported as unknown and
    // ends the program with 1.
    benchmark::Initialize(&size, pointers.data());
    if (benchmark::ReportUnrecognizedArguments(size, pointers.data())) return 1;
    TableReporter reporter;
    benchmark::RunSpecifiedBenchmarks(&reporter);
    benchmark::Shutdown();
}
