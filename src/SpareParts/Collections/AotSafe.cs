using System.Collections;

namespace Tarnwick;

public static class AotSafe
{
    /// <summary>Loops over a sequence whose type is known only at runtime. Null counts as empty.</summary>
    public static void ForEach<T>(object? enumerable, Action<T> action)
    {
        if (enumerable is null) return;
        if (enumerable is not IEnumerable items) throw new ArgumentException("Object does not implement IEnumerable interface", nameof(enumerable));
        foreach (T item in items) action(item);
    }
}
