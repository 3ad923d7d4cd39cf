namespace Custom;

/// <summary>The pictures of a piece. They move within its view, which itself moves over the board.</summary>
public sealed class PieceBody
{
    private const float Foot = -36; // from the middle

    private readonly List<PartView> _parts = [];
    private Vector2 _middle;
    private Motion? _rocking;
    private Motion? _jolt;

    public Thing Thing { get; } = new("Body");

    /// <summary>Where the middle of the pictures is.</summary>
    public Vector2 Middle
    {
        get => _middle;
        set
        {
            _middle = value;
            Thing.Position = value - Thing.ContentOffset;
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
        (Thing.Angle, Thing.Scale, Thing.ContentOffset) = (0, Vector2.One, Vector2.Zero);
    }

    public void Stop() => Thing.World.Motions.Stop(Thing);

    public void Hide() => _parts.ForEach(part => part.Hide());

    /// <summary>Upright. From now on it turns about its foot.</summary>
    public void StandUp()
    {
        _rocking?.Stop();
        Thing.Angle = 0;
        Thing.ContentOffset = new(0, -Foot);
        Middle = _middle;
    }

    /// <summary>Swings about its foot, and comes to rest.</summary>
    public void Rock(float angle, float seconds)
    {
        StandUp();
        _rocking = Thing.PunchAngle(angle, seconds);
    }

    /// <summary>Trembles under a hit.</summary>
    public void Jolt(float width, float height)
    {
        _jolt?.Stop();
        Thing.Scale = Vector2.One;
        _jolt = Thing.PunchScale(new(width, height), 0.25f);
    }
}
