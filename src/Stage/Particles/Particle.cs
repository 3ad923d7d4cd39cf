using System.Numerics;

namespace Coppermere.Stage;

/// <summary>One particle.</summary>
internal struct Particle
{
    private const float Turn = 2 * MathF.PI;
    private const float ToRadians = MathF.PI / 180;
    private const float EarlyGrowth = 0.4f;
    private const float EdgeOn = 0.25f; // height of a falling piece of paper seen from its edge, as a share

    private Vector2 _origin; // position of the effect when the particle was thrown, in the world
    private Vector2 _place; // relative to the origin, in picture units
    private Vector2 _speed;
    private Picture _picture;
    private Color _color;
    private float _age;
    private float _life;
    private float _zoom;
    private float _angle;
    private float _spin;
    private float _phase; // random, so that particles don't sway in step

    public byte Kind { get; private init; }

    /// <param name="kind">Index of <paramref name="bits"/> in the effect.</param>
    /// <param name="number">Index within its kind.</param>
    /// <param name="angle">Start direction in degrees.</param>
    /// <param name="origin">Position of the effect in the world.</param>
    public static Particle Create(byte kind, ParticleGroup bits, int number, float angle, Vector2 origin)
    {
        var (sin, cos) = MathF.SinCos(angle * ToRadians);
        var way = bits.Heading == Heading.Nowhere ? Vector2.Zero : new Vector2(cos, sin);
        var speed = Between(bits.Speed);
        var life = Between(bits.Life);
        var bit = new Particle
        {
            Kind = kind,
            _origin = origin,
            _place = way * bits.Oval / 2 * (bits.FillsOval ? MathF.Sqrt(Random.Shared.NextSingle()) : Between((0.7f, 1))),
            _speed = way * speed + new Vector2(0, Between(bits.Style.Lift)),
            _picture = bits.Pictures[number % bits.Pictures.Length],
            _color = bits.Colors[number % bits.Colors.Length],
            _life = life,
            _zoom = Between(bits.SizeVariety),
            _angle = bits.Spin > 0 && bits.Heading != Heading.Nowhere ? 360 * Random.Shared.NextSingle() : 0,
            _spin = bits.Spin * (Random.Shared.Next(2) * 2 - 1),
            _phase = Random.Shared.NextSingle(),
        };
        if (bits.Heading != Heading.Inwards) return bit;
        bit._place = way * (speed * life); // so that it reaches the center at the end of its life
        bit._speed = way * -speed;
        return bit;
    }

    /// <summary>Moves the particle. Returns false when its life is over.</summary>
    public bool Move(ParticleGroup bits, float seconds)
    {
        _age += seconds;
        if (_age >= _life) return false;
        _speed *= MathF.Exp(-bits.Style.Drag * seconds);
        _speed.Y -= bits.Gravity * seconds;
        _place += _speed * seconds;
        _angle += _spin * seconds;
        return true;
    }

    public readonly void Draw(Painter painter, ParticleGroup bits, in Matrix3x2 effect, in Color tint)
    {
        var (style, share) = (bits.Style, _age / _life);
        var swing = MathF.Sin((_phase + _age) * Turn);
        var place = _place + new Vector2(style.Sway * swing, 0);
        var angle = style.PointsAlong ? MathF.Atan2(_speed.Y, _speed.X) : (_angle + style.Rock * swing) * ToRadians;
        var size = SizeAt(style.Growth, bits.Size, share) * _zoom / Math.Max(_picture.Size.X, _picture.Size.Y);
        var height = style.TurnsOver ? size * float.Lerp(EdgeOn, 1, MathF.Abs(MathF.Cos((_phase + 1.3f * _age) * Turn))) : size;
        if (size <= 0) return;

        var (sin, cos) = MathF.SinCos(angle);
        var own = new Matrix3x2(
            cos * size, sin * size, -sin * height, cos * height, place.X / Picture.PerWorldUnit, place.Y / Picture.PerWorldUnit);
        var flicker = style.Flicker > 0 ? 1 - style.Flicker * MathF.Abs(MathF.Sin((_phase * 7 + _age * 11) * Turn)) : 1;
        var color = _color * tint;
        color = color.WithAlpha(color.A * bits.Alpha * flicker * AlphaAt(style, share));
        var inWorld = own * effect;
        if (bits.StaysBehind) inWorld.Translation += _origin - effect.Translation;
        var packed = style.Glows ? color.PackLight(painter.Opacity) : color.Pack(painter.Opacity);
        painter.Quad(_picture.Texture, inWorld, _picture.AreaInWorld, _picture.Source, packed);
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
