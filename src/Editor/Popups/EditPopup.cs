using Custom;
using VelModule.Core;

namespace Dovudaz.View;

/// <summary>
/// Popup above the editor. While it is open, the board and the editor's keys don't react. Derived classes create their content in
/// the constructor, and are opened by <see cref="PopupUtility"/>.
/// </summary>
public abstract class EditPopup : Part, IEscapeListener, ILevelEditorPopup
{
    protected const float HeadHeight = 54;

    private const float CloseSize = 40;
    private const float IconSize = 32;
    private const float HeadMargin = 22;

    /// <summary>Text style for explanations in popups.</summary>
    protected static readonly TextStyle Note = new("note", Color.Parse("#8F7A62"));

    private static readonly TextStyle Head = new("on wood", Color.White, Color.Parse("#5B3220"));
    private static readonly Color Shade = Color.Parse("#2A1D12");

    /// <param name="dimness">How dark the editor behind the popup is, from 0 to 1.</param>
    protected EditPopup(string title, float width, float height, string? icon = null, float dimness = 0.5f) : base("Popup", Box.Fill())
    {
        var indent = icon is null ? HeadMargin : HeadMargin + IconSize + 10;
        Content = new("Plate", new Box(width, height), new Image("edit_box"))
        {
            new Thing("Title", Box.TopLeft(width - indent - CloseSize - 30, HeadHeight, indent),
                new Label(title, 25, Head) { Align = Align.Left, Shrinks = true }),
            new Thing("Close", Box.TopRight(CloseSize, CloseSize, x: 30 - CloseSize / 2, y: 27 - CloseSize / 2),
                new Image("button_red_round"), new CustomButton(ClosePopup)),
        };
        if (icon is not null)
            Content.Add(new Thing("Icon", Box.TopLeft(IconSize, IconSize, HeadMargin, (HeadHeight - IconSize) / 2),
                new Image(icon) { Shape = ImageShape.Fitted }));
        Add(Image.Of(Shade.WithAlpha(dimness)), new UIBlocker());
        Add(Content);
    }

    /// <summary>Parent of the popup's content.</summary>
    protected Thing Content { get; }

    /// <summary>Called once, however the popup is closed.</summary>
    internal Action? Closed { get; set; }

    public void OnEscape() => ClosePopup();

    public void ClosePopup()
    {
        if (!Thing.IsDestroyed) Thing.DestroyNow();
    }

    /// <summary>Moves the upper left corner to a point, or as close as the window allows.</summary>
    /// <param name="point">World position.</param>
    internal void GoTo(Vector2 point)
    {
        var size = Content.Box!.Size;
        var max = Vector2.Max(Vector2.Zero, (Thing.Box!.Size - size) / 2);
        Content.Position = Vector2.Clamp(Thing.FromWorld(point) + new Vector2(size.X, -size.Y) / 2, -max, max);
    }

    /// <summary>Changes the height. The head stays in its place.</summary>
    protected void Resize(float height)
    {
        var (size, position) = (Content.Box!.Size, Content.Position);
        Content.Box.Size = new(size.X, height);
        Content.Position = position;
        if (Thing.Parent is not null) GoTo(Thing.PointToWorld(position + new Vector2(-size.X, size.Y) / 2));
    }

    protected override void OnEnabled() => EscapeButtonHandler.Instance.PushListener(this);

    protected override void OnDisabled() => EscapeButtonHandler.Instance.Remove(this);

    protected override void OnDestroyed()
    {
        PopupUtility.OnClosed(this);
        Closed?.Invoke();
    }
}
