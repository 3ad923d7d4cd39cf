using System.Collections.ObjectModel;

namespace VelModule.Core;

/// <summary>List of the newest items. When it is full, adding an item removes the oldest.</summary>
public sealed class CircularQuene<T>(int maxCount) : Collection<T>
{
    /// <summary>Lowering this removes no items: from then on, each new item replaces the oldest.</summary>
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
        if (Count > MaxCount && index == Count - 1) RemoveAt(0); // an item that is inserted before the end doesn't replace the oldest
    }
}
