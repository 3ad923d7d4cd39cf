using Tarnwick;

namespace VovUzorudid.Frostbell;

/// <summary>Identifies this game on the server for gifts that the game's makers send to players.</summary>
public static class FrostbellHelperExtension
{
    extension(FrostbellHelper)
    {
        /// <summary>ID of this game among all games of its makers.</summary>
        public static string GetRepositoryId() => PlatformContext.AppID;
    }
}
