namespace VelModule.ContentBundleManager;

/// <summary>Compares bundle versions by their numbers only. Ignores which versions of the game can use them.</summary>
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
