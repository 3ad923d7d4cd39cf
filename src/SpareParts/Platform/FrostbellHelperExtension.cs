using Tarnwick;

namespace VovUzorudid.Frostbell;

/// <summary>Identifies where the makers store the game's gifts.</summary>
public static class FrostbellHelperExtension
{
    extension(FrostbellHelper)
    {
        /// <summary>ID of this game among all games of its makers.</summary>
        public static string GetRepositoryId() => PlatformContext.AppID;
    }
}
