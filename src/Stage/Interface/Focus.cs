using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// Keyboard focus for the buttons below a thing. Tab and the arrow keys move it, scrolling lists along; Enter and the space
/// bar press the button. A frame marks the focused button until the player uses the mouse.
/// </summary>
/// <param name="frame">Name of the picture that frames the button.</param>
/// <param name="isOn">Whether the keys control these buttons at the moment.</param>
public sealed class Focus(string frame, Func<bool> isOn) : Trait
{
    private const float Margin = 8; // distance between a button and its frame, in canvas units
    private const float Detour = 3; // for the left and right keys: each unit that a button is off the line counts as this many units of distance
    private const float LineDetour = 0.25f; // like Detour, but for the up and down keys; low, so that no line of buttons is skipped

    private static readonly (Key Key, Vector2 Direction)[] Arrows =
        [(Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY)];

    private Thing? _frame;
    private Button? _button;
    private Vector2 _buttonPosition; // position of the focused button in the world; still known after the button has disappeared
    private Button? _pressed;
    private bool _hasScrolled; // a list has been scrolled since the focus was set

    /// <summary>Button that gets the focus first; null for the first usable one among the thing's children.</summary>
    public Button? FirstButton { get; set; }

    public Button? Button => _button;

    /// <summary>Tab order: lower numbers first, equal ones in tree order.</summary>
    public Func<Button, int> Order { get; init; } = static _ => 0;

    /// <summary>The up and down keys don't move the focus, because they have another use on the current screen.</summary>
    public Func<bool> OnlySideways { get; init; } = () => false;

    /// <summary>The list that contains the focused button; null if the keys may not scroll it.</summary>
    private Scroll? List => OnlySideways() ? null : _button?.Thing.FindAbove<Scroll>();

    /// <summary>Moves the focus to the first button and shows the frame at once.</summary>
    public void Enter() => SetFocus(First(Buttons()));

    /// <summary>Moves the focus from this button to the next one, or to the previous one while Shift is held.</summary>
    public void MoveToNext(Button? from)
    {
        _button = from;
        SetFocus(FindNext(World.Input.HasShift ? -1 : 1));
    }

    protected override void OnUpdate()
    {
        if (_pressed is not null && (World.Input.WasReleased(Key.Enter) || World.Input.WasReleased(Key.Space))) Release();
        if (World.Input.PointerWentDown) SwitchToMouse();
        if (_frame.Exists()) _frame.Active = IsOpen(_button!); // the frame is hidden while something covers the button
        if (!isOn()) return;

        FocusReplacement();
        if (World.Input.Wheel != 0) _hasScrolled = true;
        if (_hasScrolled && RefocusVisible()) return;
        if (World.Input.EnterWentDown) Press();
        else if (World.Input.WasPressed(Key.Tab)) MoveToNext(_button);
        foreach (var (key, direction) in Arrows)
        {
            if (!World.Input.WasPressed(key) || (direction.Y != 0 && OnlySideways())) continue;
            if (_button?.TakesArrow(direction) != true) SetFocus(FindTowards(direction));
        }
        if (World.Input.WasPressed(Key.PageUp)) ScrollPages(-1);
        if (World.Input.WasPressed(Key.PageDown)) ScrollPages(1);
    }

    protected override void OnDisabled()
    {
        _pressed = null;
        ClearFocus();
    }

    // Returns the buttons that the mouse could click. In the focused list, this includes buttons that have to be scrolled into view.
    private List<Button> Buttons()
    {
        var list = List;
        return Thing.FindAllBelow<Button>().FindAll(button => button is { IsLive: true, IsUsable: true } && (IsOpen(button) || IsIn(list, button)));
    }

    private bool IsOpen(Button button) => World.Touch.Find(button.Thing.WorldPosition) == button;

    private void ScrollPages(int pages)
    {
        VisibleList()?.Turn(pages);
        _hasScrolled = true;
    }

    // If the focused button has been scrolled out of sight, the next key only moves the focus to a visible button of the list.
    private bool RefocusVisible()
    {
        if (_button is not { IsLive: true } || IsOpen(_button) || List is not { } list) return false;
        if (!World.Input.EnterWentDown && !World.Input.WasPressed(Key.Tab) && !Arrows.Any(arrow => World.Input.WasPressed(arrow.Key))) return false;
        SetFocus(Buttons().Find(button => IsIn(list, button) && IsOpen(button)) ?? _button);
        return true;
    }

    private Scroll? VisibleList() => OnlySideways() ? null
        : Thing.FindAllBelow<Scroll>().Find(list => World.Touch.Find(list.Thing.WorldPosition)?.Thing.FindAbove<Scroll>() == list);

    private static bool IsIn(Scroll? list, Button button) => list is not null && button.Thing.FindAbove<Scroll>() == list;

    private Button? First(List<Button> buttons) => FirstButton is { } first && buttons.Contains(first) ? first : buttons.FirstOrDefault();

    private Button? FindNext(int step)
    {
        List<Button> buttons = [.. Buttons().OrderBy(Order)];
        var index = _button is null ? -1 : buttons.IndexOf(_button);
        return index < 0 ? First(buttons) : buttons[(index + step + buttons.Count) % buttons.Count];
    }

    /// <summary>
    /// Left and right stay on the line of the focused button. Up and down prefer buttons of the same list. Returns the focused
    /// button if there is none in that direction.
    /// </summary>
    private Button? FindTowards(Vector2 direction)
    {
        var buttons = Buttons();
        if (_button is null || !buttons.Contains(_button)) return First(buttons);
        var (focused, list, isSideways) = (_button.Thing, List, direction.Y == 0);
        return buttons.Where(button => DistanceAlong(button) > 0.01f && (OnlySideways() || IsBeside(button.Thing) == isSideways))
            .MinBy(button => (!IsIn(list, button), DistanceAlong(button) + (isSideways ? Detour : LineDetour) * DistanceAside(button))) ?? _button;

        bool IsBeside(Thing thing) =>
            focused.Box!.Covers(focused.WorldPosition with { Y = thing.WorldPosition.Y })
            || thing.Box!.Covers(thing.WorldPosition with { Y = focused.WorldPosition.Y });

        float DistanceAlong(Button button) => Vector2.Dot(button.Thing.WorldPosition - focused.WorldPosition, direction);

        float DistanceAside(Button button) => (button.Thing.WorldPosition - focused.WorldPosition - DistanceAlong(button) * direction).Length();
    }

    // When the focused button disappears, the button that takes its place gets the focus, unless it costs something.
    private void FocusReplacement()
    {
        if (_button is { IsLive: true }) _buttonPosition = _button.Thing.WorldPosition;
        else if (_button is not null && World.Touch.Find(_buttonPosition) is Button { IsGuarded: false } next && Buttons().Contains(next))
            SetFocus(next);
    }

    private void SetFocus(Button? button)
    {
        ClearFocus();
        (_button, _hasScrolled) = (button, false);
        if (button is null) return;
        _buttonPosition = button.Thing.WorldPosition; // stored at once, because a quick press may remove the button before the next frame
        List?.Show(button.Thing);
        if (button.Thing.Box is not { Size.X: < Canvas.Width }) return; // no frame around a button that fills the screen
        _frame = new("Focus", Box.Fill(-Margin), new Image(frame) { TakesTouches = false });
        button.Thing.Add(_frame);
    }

    private void ClearFocus()
    {
        if (_frame.Exists())
        {
            _frame.Active = false; // hidden at once, because Destroy waits for the end of the frame
            _frame.Destroy();
        }
        (_frame, _button) = (null, null);
    }

    // Forgets a key that is still held: otherwise its release would press the button that the mouse has just clicked.
    private void SwitchToMouse()
    {
        _pressed?.Hold(false);
        _pressed = null;
        ClearFocus();
    }

    private void Press()
    {
        if (World.Input.PointerIsDown) return; // keys are ignored while a mouse button is held
        var buttons = Buttons();
        if (_button is null || !buttons.Contains(_button))
        {
            if (First(buttons) is not { IsGuarded: false } first) return;
            SetFocus(first);
        }
        _pressed = _button;
        _pressed?.Hold(true);
    }

    private void Release()
    {
        var button = _pressed;
        _pressed = null;
        if (button is not { IsLive: true }) return;
        button.Hold(false);
        if (isOn()) Guarded.Call(button, static button => button.OnClicked()); // Enter and the space bar don't click a button whose popup is closing or covered
    }
}
