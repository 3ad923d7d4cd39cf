using Coppermere.Storage;

namespace Custom;

/// <summary>
/// Speeds, times and strengths of the game's animations. Lengths are in board units, times in seconds and angles in degrees,
/// unless stated otherwise.
/// </summary>
public sealed class GameParametersManager
{
    private const string MergeDelayKey = "MERGE_DELAY_TEST_KEY";

    public static GameParametersManager Instance => GameLoop.Current.GetSingleton<GameParametersManager>();

    // Speeds of falling and swapped pieces, and their bounces

    public float StartDropSpeed { get; set; } = 400;
    public float DropAcceleration { get; set; } = 3800;
    public float EndDropSpeed { get; set; } = 1450;
    public float SwapSpeed { get; set; } = 640;

    /// <summary>Bounces after a landing, in order.</summary>
    public IReadOnlyList<BounceInfo> Bounces { get; set; } =
    [
        new(new((0, 0.12f, 0.6f), (1, 0.4f, 0)), new((0, 0.06f, 0.05f), (1, 0.085f, 0))),
    ];

    /// <summary>
    /// How far a piece is squashed when it lands, as a share of its height. The curve depends on the height of the fall, as
    /// in <see cref="BounceInfo"/>.
    /// </summary>
    public Curve Squash { get; set; } = new((0, 0.12f, 0.3f), (1, 0.26f, 0));
    public float SquashSeconds { get; set; } = 0.32f;

    // Times for matches and new special pieces

    /// <summary>Test option: the game waits until a new special piece has grown.</summary>
    public static bool TestMergeDelay
    {
        get => Preferences.Current.GetInt(MergeDelayKey) == 1;
        set => PreferenceSaver.Set(MergeDelayKey, value);
    }

    /// <summary>Milliseconds for which the game waits while matched pieces burst or slide together.</summary>
    public int MatchDelay { get; set; } = 100;

    // Time from the merge of two special pieces to their explosion

    public float BombBombSeconds { get; set; } = 1.1f;
    public float WhirlSeconds { get; set; } = 1.2f;

    // Times for the beams of a rainbow fruit

    public MinMaxParameter BeamChargeInterval { get; set; } = new(0.03f, 0.06f);
    public MinMaxParameter BeamStartRandomDelay { get; set; } = new(0, 0.15f);
    public MinMaxParameter BeamExpandRandomDuration { get; set; } = new(0.3f, 0.45f);
    public MinMaxParameter BeamDisappearRandomDelay { get; set; } = new(0, 0.3f);
    public float BeamFadeDuration { get; set; } = 0.1f;
    public float AfterBeamDelay { get; set; } = 0.2f;

    // Flight of the toy that jumps out of a complete puzzle

    public float PuzzleModeDelay { get; set; } = 0.4f;
    public float PuzzleMoveSecond { get; set; } = 0.4f;
    public Ease PuzzleMoveEasing { get; set; } = Ease.InQuad;
    public Ease PuzzleScaleEasing { get; set; } = Ease.Linear;

    // Speeds and delays of rockets

    public float FlyAwaySpeed { get; set; } = 1000;
    public float FlyAwayAngleSpeed { get; set; } = 480;
    public float FlyAwayLastMaxSpeed { get; set; } = 2000;
    public float FlyAwayLastAcceleration { get; set; } = 2400;
    public float FlyAwayDelay { get; set; } = 0.2f;
    public float FlyAwayDepartureDelay { get; set; } = 0.25f;

    /// <summary>Time for which a rocket's trail remains visible after the rocket has hit its target.</summary>
    public float WaitTrailSecond { get; set; } = 0.5f;

    // Flights of removed pieces to their goals

    public MinMaxParameter MissionScaleRandomDuration { get; set; } = new(0.15f, 0.25f);
    public MinMaxParameter MissionMoveRandomDuration { get; set; } = new(0.8f, 1);
    public Ease MissionMoveEase { get; set; } = Ease.InOutQuad;

    /// <summary>Time for which a freed duck or gold bar jumps before it flies to its goal.</summary>
    public float WaitCapturePieceAnimation { get; set; } = 0.3f;

    // Juice cars

    /// <summary>Time in which a juice car drives over one tile.</summary>
    public float LawnMowerMoveDurationPerTile { get; set; } = 0.15f;

    // Push that explosions give to neighboring pieces

    /// <summary>Distance by which each piece that the shock wave reaches is pushed, in hundreds of board units.</summary>
    public float ShockWaveStrength { get; set; } = 0.25f;
    public float ShockWaveDuration { get; set; } = 0.24f;

    /// <summary>Time in which the shock wave reaches the next tile, as a share of <see cref="ShockWaveDuration"/>.</summary>
    public float ShockWaveTransmissionTiming { get; set; } = 0.5f;

    /// <summary>Time after which the pushed piece turns back, as a share of <see cref="ShockWaveDuration"/>.</summary>
    public float ShockWaveComebackTiming { get; set; } = 0.4f;

    // Animation of hints, which show the player a possible move

    public float HintAnimDuration { get; set; } = 1.6f;
    /// <summary>Distance by which the suggested piece moves, in hundreds of board units.</summary>
    public float HintMoveDistance { get; set; } = 0.15f;
    public float HintMoveBounceDuration { get; set; } = 0.3f;
    /// <summary>How far a piece bounces back, as a share of its movement.</summary>
    public float HintMoveBounceDistance { get; set; } = 0.3f;
    public float HintShineMax { get; set; } = 0.12f;

    /// <summary>Max opacity of the glow behind the pieces that would match, from 0 to 1.</summary>
    public float HintHaloMax { get; set; } = 0.95f;
    public float HintScaleMax { get; set; } = 1.05f;
    public float HintRotationMax { get; set; } = 7;
}

/// <summary>One bounce after a fall. The curves are read at 0 after a fall of one tile, and at 1 after nine or more.</summary>
/// <param name="Modifier">Height of the bounce, in units of 0.3 tiles.</param>
/// <param name="Second">Seconds until the highest point.</param>
public sealed record BounceInfo(Curve Modifier, Curve Second);

/// <summary>Range for random values in animations. They don't use the random numbers of the level, which decide which pieces fall in.</summary>
public readonly record struct MinMaxParameter(float Min, float Max)
{
    public float Draw() => float.Lerp(Min, Max, Random.Shared.NextSingle());
}
