namespace Custom;

/// <summary>Shows a thing temporarily at the bottom of the screen. In wide windows, where the board reaches the bottom, it goes beside the board.</summary>
internal sealed class Footer : Part
{
    private Vector2 _screen;

    public Footer(Thing content) : base("Footer", Box.Fill()) => Add(content);

    protected override void OnEnabled() => UpdateLayout();

    protected override void OnUpdate() => UpdateLayout();

    private void UpdateLayout()
    {
        if (World.Screen == _screen) return;
        _screen = World.Screen;
        PlayLayout.Of(_screen).Footer.Put(Thing);
    }
}
