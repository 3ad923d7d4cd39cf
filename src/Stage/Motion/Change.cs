namespace Coppermere.Stage;

/// <summary>A motion of one value of one thing, from where it is when the motion begins.</summary>
/// <typeparam name="TOwner">What has the value.</typeparam>
/// <typeparam name="TValue">What changes.</typeparam>
/// <param name="owner">What has the value.</param>
/// <param name="seconds">How long it takes.</param>
/// <param name="read">The value as it is.</param>
/// <param name="write">Sets it, given the first value and the share of the way.</param>
public sealed class Change<TOwner, TValue>(
    TOwner owner, float seconds, Func<TOwner, TValue> read, Action<TOwner, TValue, float> write) : Motion
    where TOwner : class
{
    private TValue _from = default!;
    private bool _hasBegun;
    private Ease _ease = Ease.OutQuad;

    internal override Thing? Moved => owner is Trait { HasThing: true } trait ? trait.Thing : owner as Thing;

    internal override float Length => Math.Max(Instant, seconds);

    public Change<TOwner, TValue> With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Begins at this value instead of the present one.</summary>
    public Change<TOwner, TValue> From(TValue value)
    {
        (_from, _hasBegun) = (value, true);
        write(owner, _from, _ease.At(0));
        return this;
    }

    protected override void Seek(float time)
    {
        if (!_hasBegun) (_from, _hasBegun) = (read(owner), true);
        write(owner, _from, _ease.At(time / Length));
    }
}
