using Custom;
using VelModule.Core;

namespace Dovudaz.View;

/// <summary>
/// A box above the editor. While it is open neither the board nor any key reacts. Each kind derives from it, builds what it
/// shows in its constructor, and is opened by <see cref="PopupUtility"/>.
/// </summary>
public abstract class EditBox : Part, IEscapeListener, ILevelEditorPopup
{
    protected const float HeadHeight = 54;

    private const float CloseSize = 40;
    private const float SignSize = 32;
    private const float HeadMargin = 22;

    /// <summary>The letters of what only explains.</summary>
    protected static readonly TextStyle Note = new("note", Color.Parse("#8F7A62"));

    private static readonly TextStyle Head = new("on wood", Color.White, Color.Parse("#5B3220"));
    private static readonly Color Shade = Color.Parse("#2A1D12");

    /// <param name="title">What stands in its head.</param>
    /// <param name="width">The width of the whole box.</param>
    /// <param name="height">The height of the whole box.</param>
    /// <param name="sign">A picture before the title.</param>
    /// <param name="dimness">How dim the editor is behind it, from 0 to 1.</param>
    protected EditBox(string title, float width, float height, string? sign = null, float dimness = 0.5f) : base("Box", Box.Fill())
    {
        var indent = sign is null ? HeadMargin : HeadMargin + SignSize + 10;
        Plate = new("Plate", new Box(width, height), new Image("edit_box"))
        {
            new Thing("Title", Box.TopLeft(width - indent - CloseSize - 30, HeadHeight, indent),
                new Label(title, 25, Head) { Align = Align.Left, Shrinks = true }),
            new Thing("Close", Box.TopRight(CloseSize, CloseSize, x: 30 - CloseSize / 2, y: 27 - CloseSize / 2),
                new Image("button_red_round"), new CustomButton(ClosePopup)),
        };
        if (sign is not null)
            Plate.Add(new Thing("Sign", Box.TopLeft(SignSize, SignSize, HeadMargin, (HeadHeight - SignSize) / 2),
                new Image(sign) { Shape = ImageShape.Whole }));
        Add(Image.Of(Shade.WithAlpha(dimness)), new UIBlocker());
        Add(Plate);
    }

    /// <summary>Holds all that the box shows.</summary>
    protected Thing Plate { get; }

    /// <summary>Told once, however it closes.</summary>
    internal Action? Closed { get; set; }

    public void OnEscape() => ClosePopup();

    public void ClosePopup()
    {
        if (!Thing.IsGone) Thing.DestroyNow();
    }

    /// <summary>Has its upper left corner at a point, or as near as the window lets it.</summary>
    /// <param name="point">In the world.</param>
    internal void GoTo(Vector2 point)
    {
        var size = Plate.Box!.Size;
        var most = Vector2.Max(Vector2.Zero, (Thing.Box!.Size - size) / 2);
        Plate.Position = Vector2.Clamp(Thing.FromWorld(point) + new Vector2(size.X, -size.Y) / 2, -most, most);
    }

    /// <summary>Makes it higher or lower, with its head where it is.</summary>
    protected void Resize(float height)
    {
        var (size, place) = (Plate.Box!.Size, Plate.Position);
        Plate.Box.Size = new(size.X, height);
        Plate.Position = place;
        if (Thing.Parent is not null) GoTo(Thing.PointToWorld(place + new Vector2(-size.X, size.Y) / 2));
    }

    protected override void OnEnabled() => EscapeButtonHandler.Instance.PushListener(this);

    protected override void OnDisabled() => EscapeButtonHandler.Instance.Remove(this);

    protected override void OnDestroyed()
    {
        PopupUtility.Forget(this);
        Closed?.Invoke();
    }
}
