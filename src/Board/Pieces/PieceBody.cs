namespace Custom;

/// <summary>All pictures of a piece. They are animated inside the view, while the view moves over the board.</summary>
public sealed class PieceBody
{
    private const float Foot = -36; // vertical position of the pictures' bottom, measured from the center
    public const float FallSeconds = 0.36f;

    private readonly List<PartView> _parts = [];
    private Vector2 _middle;
    private Vector2 _hover;
    private float _height;
    private Motion? _rocking;
    private Motion? _jolt;

    public Thing Thing { get; } = new("Body");

    /// <summary>Center of the pictures, relative to the view.</summary>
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

    public void Add(Clipping clipping)
    {
        var part = new PartView(_parts.Count) { Sprite = { Clipping = clipping } };
        _parts.Add(part);
        Thing.Add(part.Thing);
    }

    /// <summary>Stops all motions and restores the initial position.</summary>
    public void Reset()
    {
        Stop();
        Thing.Angle = 0;
        Thing.Scale = Vector2.One;
        Thing.ContentOffset = Vector2.Zero;
        _hover = Vector2.Zero;
        Place();
    }

    public void Stop() => Thing.World.Motions.Stop(Thing);

    public void Hide() => _parts.ForEach(part => part.Hide());

    /// <summary>Sets the piece upright. From now on it rotates around its bottom.</summary>
    public void StandUp()
    {
        _rocking?.Stop();
        Thing.Angle = 0;
        Thing.ContentOffset = new(0, -Foot);
        Place();
    }

    /// <summary>Swings the piece around its bottom until it comes to rest.</summary>
    public void Rock(float angle, float seconds)
    {
        StandUp();
        _rocking = Thing.PunchAngle(angle, seconds);
    }

    /// <summary>Shows the pictures falling to their position. The piece itself is already there.</summary>
    /// <param name="height">Height of the fall in board units.</param>
    /// <param name="delay">Seconds before the fall.</param>
    public void FallIn(float height, float delay, Action landed)
    {
        Place(height);
        Thing.Run(height, 0, FallSeconds, Place).With(Ease.InQuad).After(delay).Then(landed);
    }

    /// <summary>Squashes the piece after a landing, with its bottom fixed, and lets it spring back.</summary>
    /// <param name="depth">Share of the height that the piece loses.</param>
    /// <param name="seconds">Time until the piece is at rest.</param>
    /// <param name="delay">Seconds before the squash.</param>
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

    /// <summary>Moves the pictures back and forth until the returned motion is stopped. Other motions of the piece continue.</summary>
    /// <param name="offset">Offset of the farthest point.</param>
    /// <param name="seconds">Time for one direction.</param>
    public Motion Hover(Vector2 offset, float seconds)
    {
        return Thing.Run(0, 1, seconds, Show).With(Ease.InOutSine).Repeat(-1, back: true);

        void Show(float share)
        {
            _hover = offset * share;
            Place(_height);
        }
    }

    /// <summary>Makes the piece tremble after a hit.</summary>
    public void Jolt(float width, float height)
    {
        _jolt?.Stop();
        Thing.Scale = Vector2.One;
        Place();
        _jolt = Thing.PunchScale(new(width, height), 0.25f);
    }

    /// <summary>Makes the piece grow and shrink back.</summary>
    public void Swell(float scale, float seconds)
    {
        _jolt?.Stop();
        Thing.Scale = Vector2.One;
        Place();
        _jolt = Thing.ScaleTo(scale, seconds / 2).With(Ease.InOutSine).Repeat(2, back: true);
    }

    /// <summary>Raises the pictures above their usual position, by a height in board units.</summary>
    public void Lift(float height) => Place(height);

    private void Place(float above = 0)
    {
        _height = above;
        Thing.Position = _middle - Thing.ContentOffset + _hover + new Vector2(0, above);
    }
}
