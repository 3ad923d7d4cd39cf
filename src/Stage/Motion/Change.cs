namespace Coppermere.Stage;

/// <summary>Animates one value of an object, starting from its current state.</summary>
/// <param name="write">Sets the value, given the start value and the share of the way from 0 to 1.</param>
public sealed class Change<TOwner, TValue>(
    TOwner owner, float seconds, Func<TOwner, TValue> read, Action<TOwner, TValue, float> write) : Motion
    where TOwner : class
{
    private TValue _from = default!;
    private bool _hasStartValue;
    private Ease _ease = Ease.OutQuad;

    internal override Thing? MovedThing => owner is Trait { HasThing: true } trait ? trait.Thing : owner as Thing;

    internal override float Length => Math.Max(MinLength, seconds);

    public Change<TOwner, TValue> With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Starts at this value instead of the current one.</summary>
    public Change<TOwner, TValue> From(TValue value)
    {
        (_from, _hasStartValue) = (value, true);
        write(owner, _from, _ease.At(0));
        return this;
    }

    protected override void Seek(float time)
    {
        if (!_hasStartValue) (_from, _hasStartValue) = (read(owner), true);
        write(owner, _from, _ease.At(time / Length));
    }
}
