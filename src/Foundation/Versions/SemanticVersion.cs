using System.Globalization;
using System.Text.RegularExpressions;

namespace VelModule.Utility;

/// <summary>Version of the form "1.2.3". Text around the first three numbers is ignored in comparisons.</summary>
public readonly partial struct SemanticVersion : IComparable<SemanticVersion>, IEquatable<SemanticVersion>
{
    public SemanticVersion(string versionString)
    {
        ArgumentNullException.ThrowIfNull(versionString);
        var numbers = ThreeNumbers().Match(versionString);
        if (!numbers.Success) throw new FormatException($"Version string is not semVer format! {versionString}");

        VersionString = versionString;
        Major = int.Parse(numbers.Groups[1].ValueSpan, CultureInfo.InvariantCulture);
        Minor = int.Parse(numbers.Groups[2].ValueSpan, CultureInfo.InvariantCulture);
        Patch = int.Parse(numbers.Groups[3].ValueSpan, CultureInfo.InvariantCulture);
    }

    public string VersionString { get; }

    public int Major { get; }

    public int Minor { get; }

    public int Patch { get; }

    public static bool operator ==(SemanticVersion left, SemanticVersion right) => left.CompareTo(right) == 0;

    public static bool operator !=(SemanticVersion left, SemanticVersion right) => left.CompareTo(right) != 0;

    public static bool operator <(SemanticVersion left, SemanticVersion right) => left.CompareTo(right) < 0;

    public static bool operator >(SemanticVersion left, SemanticVersion right) => left.CompareTo(right) > 0;

    public static bool operator <=(SemanticVersion left, SemanticVersion right) => left.CompareTo(right) <= 0;

    public static bool operator >=(SemanticVersion left, SemanticVersion right) => left.CompareTo(right) >= 0;

    public int CompareTo(SemanticVersion other) =>
        (Major, Minor, Patch).CompareTo((other.Major, other.Minor, other.Patch));

    public bool Equals(SemanticVersion other) => CompareTo(other) == 0;

    public override bool Equals(object? obj) => obj is SemanticVersion other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(Major, Minor, Patch);

    public override string ToString() => VersionString;

    [GeneratedRegex(@"([0-9]+)\.([0-9]+)\.([0-9]+)")]
    private static partial Regex ThreeNumbers();
}
