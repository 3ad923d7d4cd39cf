using VelModule.Utility;

namespace VelModule.ContentBundleManager;

public static class ContentBundleVersionHelperExtension
{
    extension(ContentBundleVersionHelper)
    {
        /// <summary>Path of one bundle in a platform's list of available versions, for databases that can return a part of a stored value.</summary>
        public static string GetRemoteVersionPath(string platformString, string bundleName) =>
            $"{ContentBundleVersionHelper.GetRemoteVersionPath(platformString)}/versionDict/{bundleName.ChangeForbiddenChar()}";
    }
}
