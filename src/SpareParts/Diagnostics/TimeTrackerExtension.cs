namespace VelModule.Utility;

public static class TimeTrackerExtension
{
    private const int ValuesPerRow = 15;

    extension(TimeTracker tracker)
    {
        public long LastElapsedTime => tracker.TimeTraces is [.., var last] ? last.ElapsedTime : 0;

        /// <summary>Splits the measured times into rows for a table. There is always at least one row.</summary>
        public IEnumerable<long[]> ExportCorvaneLog() =>
            tracker.TimeTraces.Skip(1).Select(trace => trace.ElapsedTime).Chunk(ValuesPerRow).DefaultIfEmpty([]);
    }
}
