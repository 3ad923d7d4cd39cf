namespace Coppermere.OldToolkit;

/// <summary>Makes a thing wobble like a pudding while it is enabled.</summary>
public sealed class PuddingAnimation : Trait
{
    private Vector2 _originalScale;

    /// <summary>Scale at the far end of a swing.</summary>
    public Vector2 TargetScale { get; init; } = new(1.02f, 0.97f);

    /// <summary>Duration of a swing there and back, in seconds.</summary>
    public float Duration { get; init; } = 1.2f;

    public bool PlayOnce { get; init; }

    /// <summary>Delay of the height behind the width, in seconds.</summary>
    public float YDelay { get; init; } = 0.1f;

    public Ease Ease { get; init; } = Ease.InOutCubic;

    /// <summary>Makes any thing wobble.</summary>
    public static void Do(Thing thing)
    {
        if (thing.TryFind<PuddingAnimation>(out var pudding)) pudding.Wobble();
        else thing.Add(new PuddingAnimation());
    }

    public void Reset()
    {
        World.Motions.Stop(Thing);
        Thing.Scale = _originalScale;
    }

    public void TweenScaleToOriginal() => Thing.ScaleTo(_originalScale, Duration / 2);

    protected override void OnCreated() => _originalScale = Thing.Scale;

    protected override void OnEnabled() => Wobble();

    protected override void OnDisabled() => Reset();

    private void Wobble()
    {
        World.Motions.Stop(Thing);
        var passes = PlayOnce ? 1 : -1;
        Swing(scale => scale.X, (scale, x) => scale with { X = x }, TargetScale.X).Repeat(passes, back: true);
        var height = Swing(scale => scale.Y, (scale, y) => scale with { Y = y }, TargetScale.Y).After(YDelay).Repeat(passes, back: true);
        if (PlayOnce) height.Then(TweenScaleToOriginal);
    }

    private Motion Swing(Func<Vector2, float> read, Func<Vector2, float, Vector2> write, float target)
    {
        return new Change<Thing, float>(Thing, Duration / 2, thing => read(thing.Scale), Write).With(Ease);

        void Write(Thing thing, float from, float share) => thing.Scale = write(thing.Scale, float.Lerp(from, target, share));
    }
}
