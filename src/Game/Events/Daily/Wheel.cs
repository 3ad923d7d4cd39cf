namespace Custom;

/// <summary>The wheel of fortune. Its pegs push the pointer aside as they pass. The wheel slows down, trembles between two pegs and stops.</summary>
public sealed class Wheel : Part
{
    private const float PegRadius = 201; // distance of the pegs from the center of the wheel
    private const float PinHeight = 272; // height of the pointer's pivot above the center of the wheel
    private const float TouchAngle = 8; // degrees that the wheel turns while a peg pushes the pointer aside
    private const float SwingBack = 14; // decay rate of the pointer's angle while it swings back, per second; the angle halves every 0.05 seconds
    private const float IdleSpeed = 12; // degrees per second
    private const int MinTurns = 4;
    private const float TurnSeconds = 4.4f;
    private const float TrembleAngle = 2.5f;
    private const float TrembleSeconds = 1.1f;
    private const float BlinkSeconds = 0.2f;
    private const float PrizeSize = 78;
    private const float PrizeRadius = 140;
    private const float CountRadius = 84;

    private static readonly int Slices = RewardTables.Wheel.Rewards.Count;
    private static readonly float Slice = 360f / Slices;

    // Speed curve of the wheel: it starts fast and slows down for a long time. At the end it still moves a little, so that the trembling follows smoothly.
    private static readonly Ease Push = new Curve((0, 0, 0), (0.18f, 0.26f, 2.3f), (0.55f, 0.83f, 0.85f), (1, 1, 0.04f)).AsEase();

    private static readonly Vector2[] LampPlaces =
    [
        new(68, 231), new(149, 189), new(209, 120), new(239, 34), new(234, -57), new(196, -140), new(130, -203), new(46, -237),
        new(-46, -237), new(-130, -203), new(-196, -140), new(-234, -57), new(-239, 34), new(-209, 120), new(-149, 189), new(-68, 231),
    ];

    private readonly Thing _disc = new("Disc", new Box(460, 460), new Image("wheel_disc") { TakesTouches = false });
    private readonly Thing _pointer = new("Pointer", new Box(108, 136, 0, PinHeight - 36) { Pivot = new(0.5f, 104f / 136) },
        new Image("wheel_pointer") { TakesTouches = false });
    private readonly Image[] _lamps = [.. LampPlaces.Select(_ => new Image("lamp_off") { TakesTouches = false })];
    private int _pegsPassed;
    private bool _isTurning;

    /// <param name="scale">Size of the wheel; at 1 it is 560 units wide.</param>
    /// <param name="y">Height of the wheel's center.</param>
    public Wheel(float scale, float y) : base("Wheel", new Box(560, 560, 0, y))
    {
        Thing.Scale = new(scale);
        for (var i = 0; i < Slices; i++) _disc.Add(Prize(RewardTables.Wheel.Rewards[i], Slice * (i + 0.5f)));
        _disc.Angle = Slice / 2;
        Add(new("Stand", new Box(560, 220, 0, -272), new Image("wheel_stand") { TakesTouches = false }), _disc);
        Add(new Thing("Rim", new Box(560, 560, 0, -6), new Image("wheel_rim") { TakesTouches = false }));
        for (var i = 0; i < _lamps.Length; i++) Add(new Thing("Lamp", new Box(64, 64, LampPlaces[i].X, LampPlaces[i].Y), _lamps[i]));
        Add(_pointer);
    }

    /// <summary>World position of the prize at the pointer.</summary>
    public Vector2 PrizePlace => Thing.PointToWorld(new(0, PrizeRadius));

    /// <summary>Ends when the wheel has stopped.</summary>
    /// <param name="prize">The prize at which the wheel stops.</param>
    public async Task Turn(RewardInfo prize)
    {
        var slice = RewardTables.Wheel.Rewards.Index().First(other => other.Item.ItemId == prize.ItemId).Index;
        var middle = Slice * (slice + 0.5f + 0.5f * (Random.Shared.NextSingle() - 0.5f)); // a random angle in the slice, but not too close to a peg
        var angle = MinTurns * 360 + (_disc.Angle - middle + 720) % 360;
        _isTurning = true;
        World.Sounds.Play("score");
        await _disc.TurnBy(-angle, TurnSeconds).With(Push);
        await _disc.PunchAngle(-TrembleAngle, TrembleSeconds, swings: 5);
        _disc.Angle %= 360;
        _pegsPassed = PegsPassed();
        _isTurning = false;
    }

    protected override void OnUpdate()
    {
        if (!_isTurning) _disc.Angle -= IdleSpeed * Clock.Delta;
        MovePointer();
        var blink = (int)(Clock.Now / BlinkSeconds);
        for (var i = 0; i < _lamps.Length; i++) _lamps[i].Picture = World.Pictures[(i + blink) % 2 == 0 ? "lamp_on" : "lamp_off"];
    }

    private static Thing Prize(RewardInfo prize, float angle)
    {
        var count = prize.ItemId == Items.Coin ? $"{prize.Count}" : prize.Count > 1 ? $"×{prize.Count}" : ""; // a single item is shown without a number
        var slice = new Thing("Slice", new Box(0, 0))
        {
            new Thing("Prize", new Box(PrizeSize, PrizeSize, 0, PrizeRadius),
                new Image(ItemPictures.Of(prize.ItemId)) { TakesTouches = false, Shape = ImageShape.Fitted }),
            new Thing("Count", new Box(PrizeSize, 36, 0, CountRadius), new Label(count, 36, GameText.OnBoard)),
        };
        slice.Angle = -angle;
        return slice;
    }

    private int PegsPassed() => (int)MathF.Floor(-_disc.Angle / Slice);

    private void MovePointer()
    {
        var pegs = PegsPassed();
        if (pegs != _pegsPassed && _isTurning) World.Sounds.Play("wheel_peg");
        _pegsPassed = pegs;
        var passed = -_disc.Angle - pegs * Slice; // degrees between the pointer and the last peg that passed it
        var push = passed > TouchAngle ? 0 : PointerAngle(passed);
        _pointer.Angle = Math.Max(push, _pointer.Angle * MathF.Exp(-SwingBack * Clock.Delta));
    }

    private static float PointerAngle(float passed)
    {
        var (sin, cos) = MathF.SinCos(passed * MathF.PI / 180);
        return MathF.Atan2(PegRadius * sin, PinHeight - PegRadius * cos) * 180 / MathF.PI;
    }
}
