using Tarnwick;

namespace VovUzorudid.Frostbell;

/// <summary>Where the makers keep the game's gifts.</summary>
public static class FrostbellHelperExtension
{
    extension(FrostbellHelper)
    {
        /// <summary>The game's own name among those of its maker.</summary>
        public static string GetRepositoryId() => PlatformContext.AppID;
    }
}
