namespace VelModule.ContentBundleManager;

/// <summary>One version of a bundle.</summary>
/// <param name="Version">Higher is newer.</param>
/// <param name="MinAppVersion">The first version of the game that can use it.</param>
/// <param name="IsTestVersion">Players don't get it yet.</param>
public sealed record ContentBundleVersion(int Version, string MinAppVersion, bool IsTestVersion = false);
