using System.Globalization;
using System.Text;

namespace VelModule.TWPool;

/// <summary>Records only the lowest and the highest number of used items for each name.</summary>
public sealed class PoolSimpleRecorder : IPoolRecorder, IPoolEvent
{
    private readonly Dictionary<string, Record> _records = [];

    public void OnInstantiate(string itemName, InstantiateReason reason) { }

    public void OnGetItem(string itemName) => Of(itemName).Count++;

    public void OnAbandon(string itemName) => Of(itemName).Count--;

    public void OnClearPool() { }

    public void WriteProfile()
    {
        var profile = new StringBuilder("itemName,minTotal,maxTotal").AppendLine();
        foreach (var (itemName, record) in _records)
            profile.AppendLine(string.Create(CultureInfo.InvariantCulture, $"{itemName},{record.Min},{record.Max}"));
        PoolRecordManager.WriteRecord("pool_simple_profile", profile.ToString());
        PoolRecordManager.WriteSummary([.. _records.Where(item => item.Value.Max > 0).Select(item => new WarmUpInfo(item.Key, item.Value.Max))]);
    }

    private Record Of(string itemName)
    {
        if (!_records.TryGetValue(itemName, out var record)) _records[itemName] = record = new();
        return record;
    }

    private sealed class Record
    {
        public int Max { get; private set; }

        public int Min { get; private set; }

        public int Count
        {
            get;
            set
            {
                field = value;
                (Min, Max) = (Math.Min(Min, value), Math.Max(Max, value));
            }
        }
    }
}
