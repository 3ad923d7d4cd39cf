using System.Collections;

namespace Tarnwick;

public static class AotSafe
{
    /// <summary>For a sequence of which nobody knows before what it holds. Null is an empty one.</summary>
    public static void ForEach<T>(object? enumerable, Action<T> action)
    {
        if (enumerable is null) return;
        if (enumerable is not IEnumerable items) throw new ArgumentException("Object does not implement IEnumerable interface", nameof(enumerable));
        foreach (T item in items) action(item);
    }
}
