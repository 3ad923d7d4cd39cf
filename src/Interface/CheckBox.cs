namespace Custom;

/// <summary>Something that the player ticks, with the words that belong to it. A click on these counts too.</summary>
public sealed class CheckBox : Part
{
    /// <summary>Of the words.</summary>
    public const float Indent = SignWidth + 16;

    private const float SignWidth = 59;
    private const float SignHeight = 62;

    private readonly Image _sign = new("checkbox_off") { TakesTouches = false };
    private readonly Action _changed;

    /// <param name="words">Beside the box, at the right edge.</param>
    /// <param name="changed">Told after each click.</param>
    public CheckBox(Thing words, Action changed) : base("CheckBox", new Box(Indent + words.Box!.Size.X, Math.Max(SignHeight, words.Box.Size.Y)))
    {
        _changed = changed;
        Add(new TouchArea(), new CustomButton(Flip));
        Add(new Thing("Sign", Box.Left(SignWidth, SignHeight), _sign), words);
    }

    public bool IsOn { get; private set; }

    private void Flip()
    {
        IsOn = !IsOn;
        _sign.Picture = World.Pictures[IsOn ? "checkbox_on" : "checkbox_off"];
        _changed();
    }
}
