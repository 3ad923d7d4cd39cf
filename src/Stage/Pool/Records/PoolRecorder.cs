using System.Globalization;
using System.Text;

namespace VelModule.TWPool;

/// <summary>Records the number of used and free items whenever a pool creates, lends or takes back an item.</summary>
public sealed class PoolRecorder(TimeProvider? time = null) : IPoolRecorder, IPoolEvent
{
    private readonly Dictionary<string, List<Record>> _records = [];
    private readonly TimeProvider _time = time ?? TimeProvider.System;

    public void OnInstantiate(string itemName, InstantiateReason reason) => Add(itemName, active: 0, inactive: 1);

    public void OnGetItem(string itemName)
    {
        if (_records.ContainsKey(itemName)) Add(itemName, active: 1, inactive: -1); // items created before the recording aren't counted
    }

    public void OnAbandon(string itemName)
    {
        if (_records.ContainsKey(itemName)) Add(itemName, active: -1, inactive: 1);
        else _records[itemName] = [new(itemName, 0, -1, Now)]; // negative: the item was created before the recording
    }

    public void OnClearPool()
    {
        foreach (var (itemName, records) in _records) records.Add(new(itemName, 0, 0, Now));
    }

    public void WriteProfile()
    {
        var records = _records.Values.SelectMany(records => records).OrderBy(record => record.Date).ToArray();
        var profile = new StringBuilder("date,itemName,activeCount,inactiveCount").AppendLine();
        foreach (var (itemName, active, inactive, date) in records)
            profile.AppendLine(string.Create(CultureInfo.InvariantCulture, $"{date:hh:mm:ss},{itemName},{active},{inactive}"));
        PoolRecordManager.WriteRecord("pool_deep_profile", profile.ToString());
        PoolRecordManager.WriteSummary([.. records.GroupBy(record => record.ItemName)
            .Select(item => new WarmUpInfo(item.Key, item.Max(record => record.ActiveCount + record.InactiveCount)))]);
    }

    private DateTime Now => _time.GetLocalNow().DateTime;

    private void Add(string itemName, int active, int inactive)
    {
        if (!_records.TryGetValue(itemName, out var records)) _records[itemName] = records = [];
        var last = records.LastOrDefault();
        records.Add(new(itemName, (last?.ActiveCount ?? 0) + active, (last?.InactiveCount ?? 0) + inactive, Now));
    }

    private sealed record Record(string ItemName, int ActiveCount, int InactiveCount, DateTime Date);
}
