namespace Custom;

/// <summary>The pictures of a piece. They move within its view, which itself moves over the board.</summary>
public sealed class PieceBody
{
    private const float Foot = -36; // from the middle
    public const float FallSeconds = 0.36f;

    private readonly List<PartView> _parts = [];
    private Vector2 _middle;
    private Vector2 _hover;
    private float _above;
    private Motion? _rocking;
    private Motion? _jolt;

    public Thing Thing { get; } = new("Body");

    /// <summary>Where the middle of the pictures is.</summary>
    public Vector2 Middle
    {
        get => _middle;
        set
        {
            if (_middle == value) return;
            _middle = value;
            Place();
        }
    }

    public PartView this[int part] => _parts[part];

    public int Count => _parts.Count;

    public void Add(Cut cut)
    {
        var part = new PartView(_parts.Count) { Sprite = { Cut = cut } };
        _parts.Add(part);
        Thing.Add(part.Thing);
    }

    /// <summary>As if nothing had ever happened to it.</summary>
    public void Reset()
    {
        Stop();
        (Thing.Angle, Thing.Scale, Thing.ContentOffset, _hover) = (0, Vector2.One, Vector2.Zero, Vector2.Zero);
        Place();
    }

    public void Stop() => Thing.World.Motions.Stop(Thing);

    public void Hide() => _parts.ForEach(part => part.Hide());

    /// <summary>Upright. From now on it turns about its foot.</summary>
    public void StandUp()
    {
        _rocking?.Stop();
        Thing.Angle = 0;
        Thing.ContentOffset = new(0, -Foot);
        Place();
    }

    /// <summary>Swings about its foot, and comes to rest.</summary>
    public void Rock(float angle, float seconds)
    {
        StandUp();
        _rocking = Thing.PunchAngle(angle, seconds);
    }

    /// <summary>Falls to its place, while the piece lies there already.</summary>
    /// <param name="height">The height from which it comes.</param>
    /// <param name="delay">Seconds before it does.</param>
    public void FallIn(float height, float delay, Action landed)
    {
        Place(height);
        Thing.Run(height, 0, FallSeconds, Place).With(Ease.InQuad).After(delay).Then(landed);
    }

    /// <summary>Gives way when it lands, with its foot on the ground, and springs back.</summary>
    /// <param name="depth">The share of its height that it loses.</param>
    /// <param name="seconds">The time until it is at rest.</param>
    /// <param name="delay">Seconds before that.</param>
    public void Squash(float depth, float seconds, float delay = 0)
    {
        _jolt?.Stop();
        _jolt = Thing.Run(0, 1, seconds, Show).With(Ease.Linear).After(delay);

        void Show(float share)
        {
            var lower = depth * MathF.Sin(3 * MathF.PI * share) * (1 - share) * (1 - share) * 1.4f;
            Thing.Scale = new(1 + 0.7f * lower, 1 - lower);
            Place(Foot * lower);
        }
    }

    /// <summary>Goes to and fro over its place, wherever else it is on its way to.</summary>
    /// <param name="way">How far.</param>
    /// <param name="seconds">Each way.</param>
    public Motion Hover(Vector2 way, float seconds)
    {
        return Thing.Run(0, 1, seconds, Show).With(Ease.InOutSine).Repeat(-1, back: true);

        void Show(float share)
        {
            _hover = way * share;
            Place(_above);
        }
    }

    /// <summary>Trembles under a hit.</summary>
    public void Jolt(float width, float height)
    {
        _jolt?.Stop();
        Thing.Scale = Vector2.One;
        Place();
        _jolt = Thing.PunchScale(new(width, height), 0.25f);
    }

    /// <summary>Takes a deep breath.</summary>
    public void Swell(float scale, float seconds)
    {
        _jolt?.Stop();
        Thing.Scale = Vector2.One;
        Place();
        _jolt = Thing.ScaleTo(scale, seconds / 2).With(Ease.InOutSine).Repeat(2, back: true);
    }

    /// <summary>Lifts it over its place.</summary>
    public void Lift(float height) => Place(height);

    private void Place(float above = 0)
    {
        _above = above;
        Thing.Position = _middle - Thing.ContentOffset + _hover + new Vector2(0, above);
    }
}
