using System.Collections.ObjectModel;

namespace VelModule.Core;

/// <summary>Keeps the newest items up to a maximum number. Adding another one drops the oldest.</summary>
public sealed class CircularQuene<T>(int maxCount) : Collection<T>
{
    /// <summary>Lowering it removes nothing at once. After that, each new item replaces one.</summary>
    public int MaxCount { get; set; } = maxCount;

    /// <summary>Removes and returns the newest item.</summary>
    public T Pop()
    {
        var last = this[^1];
        RemoveAt(Count - 1);
        return last;
    }

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        if (Count > MaxCount && index == Count - 1) RemoveAt(0); // only an item at the end drops the oldest
    }
}
