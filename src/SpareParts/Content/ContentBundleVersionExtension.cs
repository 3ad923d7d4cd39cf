namespace VelModule.ContentBundleManager;

/// <summary>Compares versions by their number only, no matter who may use them.</summary>
public static class ContentBundleVersionExtension
{
    extension(ContentBundleVersion)
    {
        public static bool operator <(ContentBundleVersion one, ContentBundleVersion other) => one.Version < other.Version;

        public static bool operator >(ContentBundleVersion one, ContentBundleVersion other) => one.Version > other.Version;

        public static bool operator <=(ContentBundleVersion one, ContentBundleVersion other) => one.Version <= other.Version;

        public static bool operator >=(ContentBundleVersion one, ContentBundleVersion other) => one.Version >= other.Version;
    }
}
