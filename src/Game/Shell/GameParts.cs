using Tarnwick.Promotion;
using VelModule.TWSound;

namespace Custom;

/// <summary>Makes everything of the game known that can be made by name. It needs the world's pictures.</summary>
public static class GameParts
{
    public static void Register(World world)
    {
        PlayerParts.Connect();
        EffectBook.Register(world);
        world.Pictures.Closeness = atlas => PlayLayout.ClosenessIn(world.Screen, atlas);
        foreach (var style in GameText.All) world.TextStyles[style.Name] = style;
        AllPopups.Register(world);
        OfferWatch.Start();
        PopupWatch.Current.Interlude = popup => AdManager.Instance.ShowInterstitial(popup, isEnter: false);
        SilenceForAdverts(world.Sounds);
    }

    /// <summary>They have sounds of their own.</summary>
    private static void SilenceForAdverts(TWSound sounds)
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
