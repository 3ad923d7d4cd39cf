namespace Dovudaz;

/// <summary>No two keys are equal: a sorted list keeps them all, later ones after earlier ones.</summary>
public class DuplicateKeyComparer<T> : IComparer<T> where T : IComparable<T>
{
    public int Compare(T? x, T? y) => x?.CompareTo(y) switch { null => 1, 0 => -1, var order => order.Value };
}

/// <inheritdoc/>
public sealed class DuplicateIntComparer : DuplicateKeyComparer<int>;
