namespace VelModule.Utility;

public static class TimeTrackerExtension
{
    private const int ValuesPerRow = 15;

    extension(TimeTracker tracker)
    {
        public long LastElapsedTime => tracker.TimeTraces is [.., var last] ? last.ElapsedTime : 0;

        /// <summary>Returns the measured times in milliseconds, split into rows of 15 values for a table. There is always at least one row.</summary>
        public IEnumerable<long[]> ExportCorvaneLog() =>
            tracker.TimeTraces.Skip(1).Select(trace => trace.ElapsedTime).Chunk(ValuesPerRow).DefaultIfEmpty([]);
    }
}
