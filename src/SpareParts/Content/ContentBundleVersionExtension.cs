namespace VelModule.ContentBundleManager;

/// <summary>Which of two versions is newer, whoever may use them.</summary>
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
