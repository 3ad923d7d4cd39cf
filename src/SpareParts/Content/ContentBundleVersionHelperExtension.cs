using VelModule.Utility;

namespace VelModule.ContentBundleManager;

public static class ContentBundleVersionHelperExtension
{
    extension(ContentBundleVersionHelper)
    {
        /// <summary>Where a system has the versions of one bundle, in a database that gives parts of its lists.</summary>
        public static string GetRemoteVersionPath(string platformString, string bundleName) =>
            $"{ContentBundleVersionHelper.GetRemoteVersionPath(platformString)}/versionDict/{bundleName.ChangeForbiddenChar()}";
    }
}
