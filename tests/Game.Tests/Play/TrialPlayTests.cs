namespace Custom.Tests.Play;

/// <summary>Test runs of a level by its designer.</summary>
public sealed class TrialPlayTests
{
    [Test]
    public void Escape_closes_the_settings_first_and_then_the_trial()
    {
        using var screen = new GameScreen();
        var isClosed = false;
        var level = LevelText.Read("moves: 9\ngoal: destroy a 9\ncolors: a b c d\n\nboard:\n++++\nabcd\nbadc\nabcd\n", new CustomGameInitializer());
        var trial = TrialPlay.Build(level, 1, _ => isClosed = true);
        screen.World.Scenes.Active.Root.Add(trial);
        screen.Step(10);
        var settings = trial.FindBelow<SettingPlaySceneHandler>()!;
        settings.OnClickSettingButton();
        screen.PressEscape();
        Assert.That((settings.IsSettingOn, isClosed), Is.EqualTo((false, false)));
        screen.PressEscape();
        Assert.That(isClosed, Is.True);
    }

    [Test]
    public void The_result_is_reported_when_the_trial_ends()
    {
        using var screen = new GameScreen();
        var level = LevelText.Read("moves: 9\ngoal: destroy a 3\ncolors: a b c d\n\nboard:\n++++\nabab\nbaba\ndcdc\n", new CustomGameInitializer());
        TrialResult? reported = null;
        screen.World.Scenes.Active.Root.Add(TrialPlay.Build(level, 1, result => reported = result, Play));
        screen.Step(20 * Clock.Rate);
        Assert.That(reported, Is.EqualTo(new TrialResult(IsWon: true, MovesLeft: 8, GoalsLeft: 0)));

        async Task Play(CustomPlayGameController session)
        {
            while (session.GetCurrentStateIndex() != GameStateIndex.READY) await World.Current.Waits.NextFrame();
            session.HandleUserInput([session.GetTile(1, 1)!, session.GetTile(1, 2)!]);
        }
    }
}
