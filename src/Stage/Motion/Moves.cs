using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Common motions of things, pictures and opacities.</summary>
public static class Moves
{
    public static Change<Thing, Vector2> SlideTo(this Thing thing, Vector2 place, float seconds) =>
        new(thing, seconds, thing => thing.Position, (thing, from, share) => thing.Position = Vector2.Lerp(from, place, share));

    public static Change<Thing, Vector2> SlideBy(this Thing thing, Vector2 offset, float seconds) =>
        new(thing, seconds, thing => thing.Position, (thing, from, share) => thing.Position = from + offset * share);

    /// <summary>Moves to a place in world coordinates, even if the parent moves at the same time.</summary>
    public static Change<Thing, Vector2> SlideToWorld(this Thing thing, Vector2 place, float seconds) => thing.SlideToWorld(() => place, seconds);

    /// <summary>Moves to a place in world coordinates that may change during the motion.</summary>
    public static Change<Thing, Vector2> SlideToWorld(this Thing thing, Func<Vector2> place, float seconds) =>
        new(thing, seconds, thing => thing.WorldPosition, (thing, from, share) => thing.WorldPosition = Vector2.Lerp(from, place(), share));

    public static Change<Thing, Vector2> ScaleTo(this Thing thing, Vector2 scale, float seconds) =>
        new(thing, seconds, thing => thing.Scale, (thing, from, share) => thing.Scale = Vector2.Lerp(from, scale, share));

    public static Change<Thing, Vector2> ScaleTo(this Thing thing, float scale, float seconds) =>
        thing.ScaleTo(new Vector2(scale), seconds);

    /// <summary>Turns to an angle in degrees, by more than a full turn if the angles differ by more than 360.</summary>
    public static Change<Thing, float> TurnTo(this Thing thing, float angle, float seconds) =>
        new(thing, seconds, thing => thing.Angle, (thing, from, share) => thing.Angle = float.Lerp(from, angle, share));

    public static Change<Thing, float> TurnBy(this Thing thing, float angle, float seconds) =>
        new(thing, seconds, thing => thing.Angle, (thing, from, share) => thing.Angle = from + angle * share);

    public static Change<Drawable, Color> TintTo(this Drawable drawable, Color tint, float seconds) =>
        new(drawable, seconds, drawable => drawable.Tint, (drawable, from, share) => drawable.Tint = Color.Lerp(from, tint, share));

    public static Change<Drawable, Color> FadeTo(this Drawable drawable, float alpha, float seconds) =>
        new(drawable, seconds, drawable => drawable.Tint, (drawable, from, share) => drawable.Tint = from.WithAlpha(float.Lerp(from.A, alpha, share)));

    public static Change<Opacity, float> FadeTo(this Opacity opacity, float value, float seconds) =>
        new(opacity, seconds, opacity => opacity.Value, (opacity, from, share) => opacity.Value = float.Lerp(from, value, share));

    /// <summary>Animates a number and passes it to a callback. Stops when the owner is destroyed.</summary>
    public static Change<Thing, float> Run(this Thing owner, float from, float to, float seconds, Action<float> show) =>
        new Change<Thing, float>(owner, seconds, _ => from, (_, from, share) => show(float.Lerp(from, to, share)));

    /// <summary>Moves to a place in upward arcs of the given height.</summary>
    public static Change<Thing, Vector2> JumpTo(this Thing thing, Vector2 place, float height, float seconds, int jumps = 1)
    {
        return new Change<Thing, Vector2>(thing, seconds, thing => thing.Position, Show).With(Ease.Linear);

        void Show(Thing thing, Vector2 from, float share)
        {
            var jump = share >= 1 ? 0 : share * jumps % 1;
            thing.Position = Vector2.Lerp(from, place, share) + new Vector2(0, 4 * height * jump * (1 - jump));
        }
    }

    /// <summary>Swings around the current scale and returns to it.</summary>
    public static Change<Thing, Vector2> PunchScale(this Thing thing, Vector2 amount, float seconds, int swings = 5) =>
        new Change<Thing, Vector2>(thing, seconds, thing => thing.Scale, (thing, from, share) => thing.Scale = from + amount * Swing(share, swings))
            .With(Ease.Linear);

    /// <summary>Grows from nothing to full size, going a little too far first.</summary>
    public static Change<Thing, Vector2> CustomEnlarge(this Thing thing, float seconds = 0.25f) =>
        thing.ScaleTo(1, seconds).From(Vector2.Zero).With(Ease.OutBack);

    /// <summary>Shrinks to nothing, growing a little first.</summary>
    public static Change<Thing, Vector2> CustomShrink(this Thing thing, float seconds = 0.25f) => thing.ScaleTo(0, seconds).With(Ease.InBack);

    /// <summary>Swings around the current position and returns to it.</summary>
    public static Change<Thing, Vector2> PunchPlace(this Thing thing, Vector2 amount, float seconds, int swings = 5) =>
        new Change<Thing, Vector2>(thing, seconds, thing => thing.Position, (thing, from, share) => thing.Position = from + amount * Swing(share, swings))
            .With(Ease.Linear);

    /// <summary>Swings around the current angle and returns to it.</summary>
    public static Change<Thing, float> PunchAngle(this Thing thing, float amount, float seconds, int swings = 5) =>
        new Change<Thing, float>(thing, seconds, thing => thing.Angle, (thing, from, share) => thing.Angle = from + amount * Swing(share, swings))
            .With(Ease.Linear);

    /// <summary>Shakes around the current position, weaker and weaker, and returns to it.</summary>
    /// <param name="strength">Largest distance from the current position.</param>
    /// <param name="vibrations">Number of swings per second.</param>
    public static Change<Thing, Vector2> Shake(this Thing thing, float strength, float seconds, int vibrations = 10)
    {
        var swings = new Vector2[Math.Max(2, (int)(vibrations * seconds)) + 1]; // distances from the position; the first and the last are zero
        var angle = Random.Shared.NextSingle() * 360;
        for (var i = 1; i < swings.Length - 1; i++)
        {
            angle += 180 + 90 * (2 * Random.Shared.NextSingle() - 1); // each swing goes roughly in the opposite direction of the last one
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            swings[i] = new Vector2(cos, sin) * (strength * (1 - (i - 1f) / (swings.Length - 2)));
        }
        return new Change<Thing, Vector2>(thing, seconds, thing => thing.Position, Show).With(Ease.Linear);

        void Show(Thing thing, Vector2 from, float share)
        {
            var position = share * (swings.Length - 1);
            var swing = Math.Min((int)position, swings.Length - 2);
            thing.Position = from + Vector2.Lerp(swings[swing], swings[swing + 1], position - swing);
        }
    }

    private static float Swing(float share, int swings) => MathF.Sin(share * swings * MathF.PI) * (1 - share) * (1 - share);
}
