namespace Coppermere.OldToolkit;

/// <summary>The old scene goes dark, and the new one comes out of the dark.</summary>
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

/// <summary>Nothing is seen but that it takes its time.</summary>
public sealed class DelayTransition : Transition
{
    public override string Name => "Delay";

    public override Task CoTransitionOut(float duration) => Waits.Seconds(duration);

    public override Task CoTransitionIn(float duration) => Waits.Seconds(duration);
}

/// <summary>A hole closes over the old scene and opens over the new one. Its name tells the shape.</summary>
public class SpotlightTransition : Transition
{
    private const float Dark = 0.2f; // seconds before the hole opens again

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

/// <summary>An advert between two scenes. The director doesn't wait for its end.</summary>
public sealed class InterstitialTransition : Transition
{
    private string? _sceneName;
    private bool _isEnter;

    public override string Name => "Interstitial";

    /// <summary>To be told before each use.</summary>
    public void SetCond(string sceneName, bool isEnter) => (_sceneName, _isEnter, NeedLock) = (sceneName, isEnter, false);

    public override Task CoTransitionOut(float duration)
    {
        Debugger.Verbose("InterstitialTransition.CoTransitionOut");
        Debugger.Assert(!string.IsNullOrEmpty(_sceneName), "");
        if (_sceneName is { } name && Scene.Adverts is { } adverts)
        {
            Debugger.Assert(adverts.IsPossibleToShowInterstitial(name, _isEnter), "");
            adverts.ShowInterstitial(name, _isEnter, () => _sceneName = null);
        }
        return Waits.NextFrame();
    }

    public override Task CoTransitionIn(float duration) => Waits.NextFrame();
}
