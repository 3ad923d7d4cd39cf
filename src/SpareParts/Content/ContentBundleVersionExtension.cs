namespace VelModule.ContentBundleManager;

/// <summary>Compares only the numbers of versions, not which apps or players may use them.</summary>
public static class ContentBundleVersionExtension
{
    extension(ContentBundleVersion)
    {
        public static bool operator <(ContentBundleVersion left, ContentBundleVersion right) => left.Version < right.Version;

        public static bool operator >(ContentBundleVersion left, ContentBundleVersion right) => left.Version > right.Version;

        public static bool operator <=(ContentBundleVersion left, ContentBundleVersion right) => left.Version <= right.Version;

        public static bool operator >=(ContentBundleVersion left, ContentBundleVersion right) => left.Version >= right.Version;
    }
}
