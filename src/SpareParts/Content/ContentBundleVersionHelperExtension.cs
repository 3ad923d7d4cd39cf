using VelModule.Utility;

namespace VelModule.ContentBundleManager;

public static class ContentBundleVersionHelperExtension
{
    extension(ContentBundleVersionHelper)
    {
        /// <summary>Path to a platform's versions of one bundle, for databases that can return parts of a list.</summary>
        public static string GetRemoteVersionPath(string platformString, string bundleName) =>
            $"{ContentBundleVersionHelper.GetRemoteVersionPath(platformString)}/versionDict/{bundleName.ChangeForbiddenChar()}";
    }
}
