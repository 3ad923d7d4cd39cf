using System.Collections.ObjectModel;

namespace VelModule.Core;

/// <summary>The newest things, up to a number. One more drops the oldest.</summary>
public sealed class CircularQuene<T>(int maxCount) : Collection<T>
{
    /// <summary>A smaller one drops nothing by itself: each thing that comes pushes out one.</summary>
    public int MaxCount { get; set; } = maxCount;

    /// <summary>Takes the newest.</summary>
    public T Pop()
    {
        var last = this[^1];
        RemoveAt(Count - 1);
        return last;
    }

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        if (Count > MaxCount && index == Count - 1) RemoveAt(0); // what is put in between stays
    }
}
