using System.Numerics;

namespace Coppermere.Stage;

internal struct Particle
{
    private const float Turn = 2 * MathF.PI;
    private const float ToRadians = MathF.PI / 180;
    private const float EarlyGrowth = 0.4f;
    private const float EdgeOn = 0.25f; // height of a falling piece of paper seen from its edge, as a share of its full height

    private Vector2 _origin; // position of the effect when the particle was emitted, in the world
    private Vector2 _place; // position relative to _origin, in picture units
    private Vector2 _speed;
    private Picture _picture;
    private Color _color;
    private float _age;
    private float _life;
    private float _zoom;
    private float _angle;
    private float _spin;
    private float _phase; // random, so that particles don't sway in step

    public byte GroupIndex { get; private init; }

    /// <param name="groupIndex">Index of the group in the effect.</param>
    /// <param name="number">Index of the particle within its group.</param>
    /// <param name="angle">Direction from the center of the effect, in degrees: 0 is right, 90 is up.</param>
    /// <param name="origin">Position of the effect in the world.</param>
    public static Particle Create(byte groupIndex, ParticleGroup group, int number, float angle, Vector2 origin)
    {
        var (sin, cos) = MathF.SinCos(angle * ToRadians);
        var direction = group.Heading == Heading.Nowhere ? Vector2.Zero : new Vector2(cos, sin);
        var speed = Between(group.Speed);
        var life = Between(group.Life);
        var particle = new Particle
        {
            GroupIndex = groupIndex,
            _origin = origin,
            _place = direction * group.Oval / 2 * (group.FillsOval ? MathF.Sqrt(Random.Shared.NextSingle()) : Between((0.7f, 1))),
            _speed = direction * speed + new Vector2(0, Between(group.Style.Lift)),
            _picture = group.Pictures[number % group.Pictures.Length],
            _color = group.Colors[number % group.Colors.Length],
            _life = life,
            _zoom = Between(group.SizeVariety),
            _angle = group.Spin > 0 && group.Heading != Heading.Nowhere ? 360 * Random.Shared.NextSingle() : 0,
            _spin = group.Spin * (Random.Shared.Next(2) * 2 - 1),
            _phase = Random.Shared.NextSingle(),
        };
        if (group.Heading != Heading.Inwards) return particle;
        particle._place = direction * (speed * life); // starts so far outside that it reaches the center at the end of its life
        particle._speed = direction * -speed;
        return particle;
    }

    /// <summary>Moves the particle. Returns false when its life is over.</summary>
    public bool Move(ParticleGroup group, float seconds)
    {
        _age += seconds;
        if (_age >= _life) return false;
        _speed *= MathF.Exp(-group.Style.Drag * seconds);
        _speed.Y -= group.Gravity * seconds;
        _place += _speed * seconds;
        _angle += _spin * seconds;
        return true;
    }

    public readonly void Draw(Painter painter, ParticleGroup group, in Matrix3x2 effect, in Color tint)
    {
        var (style, share) = (group.Style, _age / _life);
        var swing = MathF.Sin((_phase + _age) * Turn);
        var place = _place + new Vector2(style.Sway * swing, 0);
        var angle = style.PointsAlong ? MathF.Atan2(_speed.Y, _speed.X) : (_angle + style.Rock * swing) * ToRadians;
        var size = SizeAt(style.Growth, group.Size, share) * _zoom / Math.Max(_picture.Size.X, _picture.Size.Y);
        var height = style.TurnsOver ? size * float.Lerp(EdgeOn, 1, MathF.Abs(MathF.Cos((_phase + 1.3f * _age) * Turn))) : size;
        if (size <= 0) return;

        var (sin, cos) = MathF.SinCos(angle);
        var toEffect = new Matrix3x2(
            cos * size, sin * size, -sin * height, cos * height, place.X / Picture.PerWorldUnit, place.Y / Picture.PerWorldUnit);
        var flicker = style.Flicker > 0 ? 1 - style.Flicker * MathF.Abs(MathF.Sin((_phase * 7 + _age * 11) * Turn)) : 1;
        var color = _color * tint;
        color = color.WithAlpha(color.A * group.Alpha * flicker * AlphaAt(style, share));
        var toWorld = toEffect * effect;
        if (group.StaysBehind) toWorld.Translation += _origin - effect.Translation;
        var packed = style.Glows ? color.PackLight(painter.Opacity) : color.Pack(painter.Opacity);
        painter.Quad(_picture.Texture, toWorld, _picture.AreaInWorld, _picture.Source, packed);
    }

    private static float SizeAt(Growth growth, (float From, float To) size, float share) => growth switch
    {
        Growth.Late => float.Lerp(size.From, size.To, Math.Max(0, share * 2 - 1)),
        Growth.Early => float.Lerp(size.From, size.To, Math.Min(1, share / EarlyGrowth)),
        Growth.Puff when share < EarlyGrowth => float.Lerp(size.From, size.To, share / EarlyGrowth),
        Growth.Puff => size.To * (1 - share) / (1 - EarlyGrowth),
        Growth.Burst => float.Lerp(size.From, size.To, 1 - (1 - share) * (1 - share) * (1 - share)),
        _ => float.Lerp(size.From, size.To, share),
    };

    private static float AlphaAt(ParticleStyle style, float share) =>
        share <= style.FadesAfter ? 1 : (1 - share) / (1 - style.FadesAfter);

    private static float Between((float From, float To) range) => float.Lerp(range.From, range.To, Random.Shared.NextSingle());
}
