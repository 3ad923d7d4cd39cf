namespace VelModule.Utility;

/// <summary>
/// Version of the game in an app store: three numbers, a version code, or both.
/// If both versions have a code, the code decides which is newer.
/// </summary>
public readonly struct VelVersion : IComparable<VelVersion>, IEquatable<VelVersion>
{
    private readonly SemanticVersion? _semanticVersion;
    private readonly int? _versionCode;

    public VelVersion(string? versionString, int? versionCode)
    {
        if (versionString is null && versionCode is null) throw new ArgumentException("Both cannot be null!");
        _semanticVersion = versionString is null ? null : new SemanticVersion(versionString);
        _versionCode = versionCode;
    }

    public VelVersion(int versionCode)
        : this(null, versionCode)
    {
    }

    public bool HasSemanticVersion => _semanticVersion.HasValue;

    public bool HasVersionCode => _versionCode.HasValue;

    public static bool operator ==(VelVersion left, VelVersion right) => left.CompareTo(right) == 0;

    public static bool operator !=(VelVersion left, VelVersion right) => left.CompareTo(right) != 0;

    public static bool operator <(VelVersion left, VelVersion right) => left.CompareTo(right) < 0;

    public static bool operator >(VelVersion left, VelVersion right) => left.CompareTo(right) > 0;

    public static bool operator <=(VelVersion left, VelVersion right) => left.CompareTo(right) <= 0;

    public static bool operator >=(VelVersion left, VelVersion right) => left.CompareTo(right) >= 0;

    /// <summary>Throws if one version has only three numbers and the other only a code.</summary>
    public int CompareTo(VelVersion other)
    {
        if (_versionCode is { } code && other._versionCode is { } otherCode && code != otherCode)
            return code.CompareTo(otherCode);
        if (_semanticVersion is { } version && other._semanticVersion is { } otherVersion)
            return version.CompareTo(otherVersion);
        if (HasVersionCode == other.HasVersionCode) return 0;
        throw new InvalidOperationException("The SemVer and the Code are not comparable!");
    }

    /// <summary>Stricter than <see cref="CompareTo"/>: a version with a code never equals one without.</summary>
    public bool Equals(VelVersion other) =>
        Nullable.Equals(_semanticVersion, other._semanticVersion) && _versionCode == other._versionCode;

    public override bool Equals(object? obj) => obj is VelVersion other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(_semanticVersion, _versionCode);

    public override string ToString() => (_semanticVersion, _versionCode) switch
    {
        ({ } version, { } code) => $"Version: {version}, BundleVersionCode: {code}",
        ({ } version, null) => version.VersionString,
        _ => $"{_versionCode}",
    };
}
