namespace Custom;

/// <summary>What comes to the lower edge of upright windows for a while. In wide ones it goes aside: there the board reaches so far down.</summary>
internal sealed class AtFoot : Part
{
    private Vector2 _screen;

    public AtFoot(Thing what) : base("Foot", Box.Fill()) => Add(what);

    protected override void OnEnabled() => Follow();

    protected override void OnUpdate() => Follow();

    private void Follow()
    {
        if (World.Screen == _screen) return;
        _screen = World.Screen;
        PlayLayout.Of(_screen).Foot.Put(Thing);
    }
}
