using Tarnwick.Promotion;
using VelModule.TWSound;

namespace Custom;

/// <summary>
/// Registers effects, text styles and popups, which are created by name. Also connects the parts of the game with each other.
/// Call it after the pictures have been added.
/// </summary>
public static class GameParts
{
    public static void Register(World world)
    {
        PlayerParts.Connect();
        EffectLibrary.Register(world);
        world.Pictures.GetMaxScale = atlas => PlayLayout.GetMaxScale(world.Screen, atlas);
        foreach (var style in GameText.All) world.TextStyles[style.Name] = style;
        AllPopups.Register(world);
        OfferWatch.Start();
        PopupEvents.Current.AfterClose = popup => AdManager.Instance.ShowInterstitial(popup, isEnter: false);
        SilenceForAds(world.Sounds);
    }

    /// <summary>Stops the music during ads, and mutes the ads if the player has turned the sound off.</summary>
    private static void SilenceForAds(TWSound sounds)
    {
        string? music = null;
        AdManager.Instance.OnPrevShow += _ =>
        {
            music = sounds.MusicName;
            sounds.StopBGM();
            AdManager.Instance.SetAdsMuted(sounds.VolumeOfSFX == 0);
        };
        AdManager.Instance.OnClosed += _ =>
        {
            if (music is not null) sounds.PlayBGM(music);
        };
    }
}
