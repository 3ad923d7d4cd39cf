namespace Custom.Tests.Play;

/// <summary>A level that its maker tries out.</summary>
public sealed class TrialPlayTests
{
    [Test]
    public void Escape_closes_the_settings_before_it_leaves()
    {
        using var screen = new GameScreen();
        EffectBook.Register(screen.World);
        var isLeft = false;
        var level = LevelText.Read("moves: 9\ngoal: destroy a 9\ncolors: a b c d\n\nboard:\n++++\nabcd\nbadc\nabcd\n", new CustomGameInitializer());
        var trial = TrialPlay.Build(level, 1, () => isLeft = true);
        screen.World.Scenes.Active.Root.Add(trial);
        screen.Step(10);
        var settings = trial.FindBelow<SettingPlaySceneHandler>()!;
        settings.OnClickSettingButton();
        screen.PressEscape();
        Assert.That((settings.IsSettingOn, isLeft), Is.EqualTo((false, false)));
        screen.PressEscape();
        Assert.That(isLeft, Is.True);
    }
}
