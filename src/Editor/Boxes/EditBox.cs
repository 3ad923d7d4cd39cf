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

    private static readonly TextStyle Head = new("on wood", Color.White, Color.Parse("#5B3220"));
    private static readonly Color Shade = Color.Parse("#2A1D12");

    /// <param name="title">In its head.</param>
    /// <param name="width">Of the whole box.</param>
    /// <param name="height">Of the whole box.</param>
    /// <param name="dimness">Of the editor behind it, from 0 to 1.</param>
    protected EditBox(string title, float width, float height, float dimness = 0.5f) : base("Box", Box.Fill())
    {
        Plate = new("Plate", new Box(width, height), new Image("edit_box"))
        {
            new Thing("Title", Box.Top(width - 120, HeadHeight), new Label(title, 25, Head) { Shrinks = true }),
            new Thing("Close", Box.TopRight(CloseSize, CloseSize, x: 30 - CloseSize / 2, y: 27 - CloseSize / 2), new Image("button_red_round"), new CustomButton(ClosePopup)),
        };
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

    protected override void OnEnabled() => EscapeButtonHandler.Instance.PushListener(this);

    protected override void OnDisabled() => EscapeButtonHandler.Instance.Remove(this);

    protected override void OnDestroyed()
    {
        PopupUtility.Forget(this);
        Closed?.Invoke();
    }
}
