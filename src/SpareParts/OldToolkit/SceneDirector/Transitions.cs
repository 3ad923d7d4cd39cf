namespace Coppermere.OldToolkit;

/// <summary>Fades to black, then fades the new scene in.</summary>
public sealed class FadeTransition : Transition
{
    public override string Name => "Fade";

    public override Task CoTransitionOut(float duration)
    {
        GUISceneFader.Instance.FadeOut(duration, 1);
        return Pause(duration);
    }

    public override Task CoTransitionIn(float duration)
    {
        GUISceneFader.Instance.FadeIn(duration);
        return Pause(duration);
    }
}

/// <summary>Waits without showing anything.</summary>
public sealed class DelayTransition : Transition
{
    public override string Name => "Delay";

    public override Task CoTransitionOut(float duration) => Waits.Seconds(duration);

    public override Task CoTransitionIn(float duration) => Waits.Seconds(duration);
}

/// <summary>Closes a hole over the old scene and opens it over the new one. The transition's name decides the shape of the hole.</summary>
public class SpotlightTransition : Transition
{
    private const float Dark = 0.2f; // seconds that the screen stays dark before the hole opens again

    public override string Name => "Spotlight";

    public override Task CoTransitionOut(float duration)
    {
        GUISceneSpotlight.Show(duration, Name);
        return Pause(duration);
    }

    public override async Task CoTransitionIn(float duration)
    {
        await Pause(Dark);
        GUISceneSpotlight.Hide(duration, Name);
        await Pause(duration);
    }
}

public sealed class StarSpotlightTransition : SpotlightTransition
{
    public override string Name => "StarSpotlight";
}

public sealed class HexagonSpotlightTransition : SpotlightTransition
{
    public override string Name => "HexagonSpotlight";
}

public sealed class CustomTransition : SpotlightTransition
{
    public override string Name => "Custom";
}

/// <summary>Shows an ad between two scenes. The new scene doesn't wait until the ad is closed.</summary>
public sealed class InterstitialTransition : Transition
{
    private string? _sceneName;
    private bool _isEnter;

    public override string Name => "Interstitial";

    /// <summary>Sets the screen for which the ad is shown, and whether that screen opens or closes. Call this before each use.</summary>
    public void SetCond(string sceneName, bool isEnter) => (_sceneName, _isEnter, NeedLock) = (sceneName, isEnter, false);

    public override Task CoTransitionOut(float duration)
    {
        Debugger.Verbose("InterstitialTransition.CoTransitionOut");
        Debugger.Assert(!string.IsNullOrEmpty(_sceneName), "");
        if (_sceneName is { } name && Scene.Ads is { } ads)
        {
            Debugger.Assert(ads.IsPossibleToShowInterstitial(name, _isEnter), "");
            ads.ShowInterstitial(name, _isEnter, () => _sceneName = null);
        }
        return Waits.NextFrame();
    }

    public override Task CoTransitionIn(float duration) => Waits.NextFrame();
}
