namespace VelModule.Utility;

/// <summary>
/// Enumeration that other modules can extend. Members are objects with a
/// number and a name. Comparisons use only the number, also with an int.
/// </summary>
public class EnumAlt<T>(int val, string name) : IEquatable<EnumAlt<T>>, IEquatable<int>, IComparable
    where T : EnumAlt<T>
{
    public int Val { get; } = val;

    public string Name { get; } = name;

    public static explicit operator int(EnumAlt<T> member) => member.Val;

    public static explicit operator EnumAlt<T>(int val) => new(val, "");

    public static bool operator ==(EnumAlt<T>? left, EnumAlt<T>? right) => left?.Val == right?.Val;

    public static bool operator !=(EnumAlt<T>? left, EnumAlt<T>? right) => !(left == right);

    public static bool operator ==(EnumAlt<T>? left, int right) => left?.Val == right;

    public static bool operator !=(EnumAlt<T>? left, int right) => !(left == right);

    public static bool operator <(EnumAlt<T> left, EnumAlt<T> right) => left.Val < right.Val;

    public static bool operator >(EnumAlt<T> left, EnumAlt<T> right) => left.Val > right.Val;

    public static bool operator <=(EnumAlt<T> left, EnumAlt<T> right) => left.Val <= right.Val;

    public static bool operator >=(EnumAlt<T> left, EnumAlt<T> right) => left.Val >= right.Val;

    public bool Equals(EnumAlt<T>? other) => this == other;

    public bool Equals(int other) => Val == other;

    public override bool Equals(object? obj) => obj is int number ? Equals(number) : Equals(obj as EnumAlt<T>);

    public override int GetHashCode() => Val;

    public int CompareTo(object? obj) => obj switch
    {
        EnumAlt<T> other => Val.CompareTo(other.Val),
        int number => Val.CompareTo(number),
        _ => throw new ArgumentException($"{Name} can't be compared with {obj ?? "null"}.", nameof(obj)),
    };

    public override string ToString() => Name;
}
