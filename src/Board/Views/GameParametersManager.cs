using Coppermere.Storage;

namespace Custom;

/// <summary>
/// The numbers that make up the feel of play. Lengths are board units, times are seconds and angles degrees, unless told
/// otherwise.
/// </summary>
public sealed class GameParametersManager
{
    private const string MergeDelayKey = "MERGE_DELAY_TEST_KEY";

    public static GameParametersManager Instance => GameLoop.Current.The<GameParametersManager>();

    // Falls and swaps

    public float StartDropSpeed { get; set; } = 400;
    public float DropAcceleration { get; set; } = 3800;
    public float EndDropSpeed { get; set; } = 1450;
    public float SwapSpeed { get; set; } = 640;

    /// <summary>The rebounds of a landing, one after another.</summary>
    public IReadOnlyList<BounceInfo> Bounces { get; set; } =
    [
        new(new((0, 0.12f, 0.6f), (1, 0.4f, 0)), new((0, 0.06f, 0.05f), (1, 0.085f, 0))),
    ];

    /// <summary>How much lower a piece gets when it lands, as a share of its height. The curve runs like those of the rebounds.</summary>
    public Curve Squash { get; set; } = new((0, 0.12f, 0.3f), (1, 0.26f, 0));
    public float SquashSeconds { get; set; } = 0.32f;

    // Matches

    /// <summary>For testers: the board waits until a new special piece has grown.</summary>
    public static bool TestMergeDelay
    {
        get => Preferences.Current.GetInt(MergeDelayKey) == 1;
        set => Remember.Set(MergeDelayKey, value);
    }

    /// <summary>In milliseconds, before a matched piece is gone.</summary>
    public int MatchDelay { get; set; } = 100;

    // Combinations: from the moment when both pieces lie on one tile until their blast

    public float BombBombSeconds { get; set; } = 1.1f;
    public float WhirlSeconds { get; set; } = 1.2f;

    // Beams of a rainbow

    public MinMaxParameter BeamChargeInterval { get; set; } = new(0.03f, 0.06f);
    public MinMaxParameter BeamStartRandomDelay { get; set; } = new(0, 0.15f);
    public MinMaxParameter BeamExpandRandomDuration { get; set; } = new(0.3f, 0.45f);
    public MinMaxParameter BeamDisappearRandomDelay { get; set; } = new(0, 0.3f);
    public float BeamFadeDuration { get; set; } = 0.1f;
    public float AfterBeamDelay { get; set; } = 0.2f;

    // Puzzles

    public float PuzzleModeDelay { get; set; } = 0.4f;
    public float PuzzleMoveSecond { get; set; } = 0.4f;
    public Ease PuzzleMoveEasing { get; set; } = Ease.InQuad;
    public Ease PuzzleScaleEasing { get; set; } = Ease.Linear;

    // Rockets

    public float FlyAwaySpeed { get; set; } = 1000;
    public float FlyAwayAngleSpeed { get; set; } = 480;
    public float FlyAwayLastMaxSpeed { get; set; } = 2000;
    public float FlyAwayLastAcceleration { get; set; } = 2400;
    public float FlyAwayDelay { get; set; } = 0.2f;
    public float FlyAwayDepartureDelay { get; set; } = 0.25f;

    /// <summary>How long a rocket's tail is still seen.</summary>
    public float WaitTrailSecond { get; set; } = 0.5f;

    // Flights to a goal

    public MinMaxParameter MissionScaleRandomDuration { get; set; } = new(0.15f, 0.25f);
    public MinMaxParameter MissionMoveRandomDuration { get; set; } = new(0.8f, 1);
    public Ease MissionMoveEase { get; set; } = Ease.InOutQuad;

    public float LawnMowerMoveDurationPerTile { get; set; } = 0.15f;
    public float WaitCapturePieceAnimation { get; set; } = 0.3f;

    // The nudge that explosions give their neighbours

    /// <summary>In hundreds of board units.</summary>
    public float ShockWaveStrength { get; set; } = 0.25f;
    public float ShockWaveDuration { get; set; } = 0.24f;

    /// <summary>The delay for each tile, as a share of the duration.</summary>
    public float ShockWaveTransmissionTiming { get; set; } = 0.5f;

    /// <summary>When the piece turns back, as a share of the duration.</summary>
    public float ShockWaveComebackTiming { get; set; } = 0.4f;

    // Hints

    public float HintAnimDuration { get; set; } = 1.6f;
    public float HintMoveDistance { get; set; } = 0.15f;
    public float HintMoveBounceDuration { get; set; } = 0.3f;
    public float HintMoveBounceDistance { get; set; } = 0.3f;
    public float HintShineMax { get; set; } = 0.12f;

    /// <summary>The strength of the light behind the pieces that would match.</summary>
    public float HintHaloMax { get; set; } = 0.95f;
    public float HintScaleMax { get; set; } = 1.05f;
    public float HintRotationMax { get; set; } = 7;
}

/// <summary>One rebound. Both curves run from a fall of one tile at 0 to one of nine tiles at 1.</summary>
/// <param name="Modifier">How far it goes, as a share of 0.3 tiles.</param>
/// <param name="Second">How long it takes to get there.</param>
public sealed record BounceInfo(Curve Modifier, Curve Second);

/// <summary>A range from which a value is drawn each time. It never influences the game's outcome.</summary>
public readonly record struct MinMaxParameter(float Min, float Max)
{
    public float Draw() => float.Lerp(Min, Max, Random.Shared.NextSingle());
}
