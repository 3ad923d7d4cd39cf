using Custom.Trials;

namespace Custom.Tests;

/// <summary>Random play with the steps and boosters that only other games have.</summary>
public sealed class RandomPlayTests : RandomPlay
{
    [TestCase("bosses", 150)]
    [TestCase("tapping", 100)]
    [TestCase("dynamic", 100)]
    public void Random_boards_always_settle(string game, int count) => RandomLevels.AssertSettle(() => TrialGames.GameOf("game: " + game), count);

    protected override AfterMatchStep[] Steps
    {
        get
        {
            List<AfterMatchStep> steps = [.. PlainGame.AllSteps()];
            steps.InsertRange(steps.FindIndex(step => step is CheckGrowStep),
                [new CheckInvincibleChangeStep(), new CheckRegenerateStep(), new CheckMovingMoleStep()]);
            steps.Insert(steps.FindIndex(step => step is CameraMoveStep), new DestroyPreventEntityBeforeCameraMoveStep(TimeSpan.Zero));
            return [.. steps];
        }
    }

    protected override Ability PickBooster(int number, Random random) => number switch
    {
        7 => new ConvertSpecialToNormalAbility(null, 3),
        9 => new ShuffleAllAbility(random.Next(2) == 0),
        _ => base.PickBooster(number, random),
    };
}
