using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// Leads by keyboard through the buttons below its thing: Tab and the arrows go from one to another, Enter and the space bar
/// press it. A frame tells which one it is, until the hand goes back to the mouse. Lists go along.
/// </summary>
/// <param name="frame">The name of the picture that lies around the button.</param>
/// <param name="isOn">Whether the keys are meant for these buttons now.</param>
public sealed class Focus(string frame, Func<bool> isOn) : Trait
{
    private const float Margin = 8; // between a button and its frame
    private const float Detour = 3; // how much farther a way to the left or right seems for each unit aside
    private const float LineDetour = 0.25f; // the same up or down: so little that no line is passed over

    private static readonly (Key Key, Vector2 Way)[] Arrows =
        [(Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY)];

    private Thing? _frame;
    private Button? _button;
    private Vector2 _place; // of the button, in the world
    private Button? _pressed;
    private bool _isTurned; // a list has gone on without the keys

    /// <summary>Where it begins; at the first button if null.</summary>
    public Button? Entrance { get; set; }

    /// <summary>The one around which the frame lies.</summary>
    public Button? Button => _button;

    /// <summary>Tab leads from lower numbers to higher ones; where they are equal, as the buttons stand.</summary>
    public Func<Button, int> Order { get; init; } = static _ => 0;

    /// <summary>The arrows up and down move something else.</summary>
    public Func<bool> OnlySideways { get; init; } = () => false;

    /// <summary>In which the button lies, if it can be led along.</summary>
    private Scroll? List => OnlySideways() ? null : _button?.Thing.FindAbove<Scroll>();

    /// <summary>The keys have led here: the frame comes at once.</summary>
    public void Enter() => Go(First(Buttons()));

    /// <summary>Tab leads on from this one, which may have taken all keys until now.</summary>
    public void GoOn(Button? from)
    {
        _button = from;
        Go(FindNext(World.Input.HasShift ? -1 : 1));
    }

    protected override void OnUpdate()
    {
        if (_pressed is not null && (World.Input.WasReleased(Key.Enter) || World.Input.WasReleased(Key.Space))) Release();
        if (World.Input.PointerWentDown) GiveWay();
        if (_frame.IsHere()) _frame.Active = IsOpen(_button!); // what comes before it has a frame of its own
        if (!isOn()) return;

        Stay();
        if (World.Input.Wheel != 0) _isTurned = true;
        if (_isTurned && ComesBack()) return;
        if (World.Input.EnterWentDown) Press();
        else if (World.Input.WasPressed(Key.Tab)) GoOn(_button);
        foreach (var (key, way) in Arrows)
            if (World.Input.WasPressed(key) && (way.Y == 0 || !OnlySideways()) && _button?.TakesArrow(way) != true) Go(FindTowards(way));
        if (World.Input.WasPressed(Key.PageUp)) Turn(-1);
        if (World.Input.WasPressed(Key.PageDown)) Turn(1);
    }

    protected override void OnDisabled()
    {
        _pressed = null;
        Leave();
    }

    // Nothing that a hand couldn't press: it may lie behind something else, or out of sight. But a list brings what lies further on in it.
    private List<Button> Buttons()
    {
        var list = List;
        return Thing.FindAllBelow<Button>().FindAll(button => button is { IsLive: true, IsUsable: true } && (IsOpen(button) || IsIn(list, button)));
    }

    private bool IsOpen(Button button) => World.Touch.Find(button.Thing.WorldPosition) == button;

    private void Turn(int pages)
    {
        SeenList()?.Turn(pages);
        _isTurned = true;
    }

    // What was turned out of sight isn't pressed there: the next key only leads to what is seen of the list instead.
    private bool ComesBack()
    {
        if (_button is not { IsLive: true } || IsOpen(_button) || List is not { } list) return false;
        if (!World.Input.EnterWentDown && !World.Input.WasPressed(Key.Tab) && !Arrows.Any(arrow => World.Input.WasPressed(arrow.Key))) return false;
        Go(Buttons().Find(button => IsIn(list, button) && IsOpen(button)) ?? _button);
        return true;
    }

    private Scroll? SeenList() => OnlySideways() ? null
        : Thing.FindAllBelow<Scroll>().Find(list => World.Touch.Find(list.Thing.WorldPosition)?.Thing.FindAbove<Scroll>() == list);

    private static bool IsIn(Scroll? list, Button button) => list is not null && button.Thing.FindAbove<Scroll>() == list;

    private Button? First(List<Button> buttons) => Entrance is { } entrance && buttons.Contains(entrance) ? entrance : buttons.FirstOrDefault();

    private Button? FindNext(int step)
    {
        List<Button> buttons = [.. Buttons().OrderBy(Order)];
        var index = _button is null ? -1 : buttons.IndexOf(_button);
        return index < 0 ? First(buttons) : buttons[(index + step + buttons.Count) % buttons.Count];
    }

    /// <summary>
    /// Left and right lead along the line in which the button stands, up and down to the next one, and first of all through its list.
    /// The same one if there is none.
    /// </summary>
    private Button? FindTowards(Vector2 way)
    {
        var buttons = Buttons();
        if (_button is null || !buttons.Contains(_button)) return First(buttons);
        var (here, list, isSideways) = (_button.Thing, List, way.Y == 0);
        return buttons.Where(button => Along(button) > 0.01f && (OnlySideways() || IsBeside(button.Thing) == isSideways))
            .MinBy(button => (!IsIn(list, button), Along(button) + (isSideways ? Detour : LineDetour) * Aside(button))) ?? _button;

        bool IsBeside(Thing thing) =>
            here.Box!.Covers(here.WorldPosition with { Y = thing.WorldPosition.Y }) || thing.Box!.Covers(thing.WorldPosition with { Y = here.WorldPosition.Y });

        float Along(Button button) => Vector2.Dot(button.Thing.WorldPosition - here.WorldPosition, way);

        float Aside(Button button) => (button.Thing.WorldPosition - here.WorldPosition - Along(button) * way).Length();
    }

    // Where a button goes, the keys are on the one that takes its place, as the mouse would be. But they don't come to a price by themselves.
    private void Stay()
    {
        if (_button is { IsLive: true }) _place = _button.Thing.WorldPosition;
        else if (_button is not null && World.Touch.Find(_place) is Button { HasPrice: false } next && Buttons().Contains(next)) Go(next);
    }

    private void Go(Button? button)
    {
        Leave();
        (_button, _isTurned) = (button, false);
        if (button is null) return;
        _place = button.Thing.WorldPosition; // a quick press may take it away before the next frame
        List?.Show(button.Thing);
        if (button.Thing.Box is not { Size.X: < Canvas.Width }) return; // one that fills the screen needs no frame
        _frame = new("Focus", Box.Fill(-Margin), new Image(frame) { TakesTouches = false });
        button.Thing.Add(_frame);
    }

    private void Leave()
    {
        if (_frame.IsHere())
        {
            _frame.Active = false; // until the end of the frame there would be two
            _frame.Destroy();
        }
        (_frame, _button) = (null, null);
    }

    // The key may still be held: what the mouse clicks now is pressed once, and not again when the key is let go.
    private void GiveWay()
    {
        _pressed?.Hold(false);
        _pressed = null;
        Leave();
    }

    private void Press()
    {
        if (World.Input.PointerIsDown) return; // one hand at a time
        var buttons = Buttons();
        if (_button is null || !buttons.Contains(_button))
        {
            if (First(buttons) is not { HasPrice: false } first) return;
            Go(first);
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
        if (isOn()) Guarded.Call(button, static button => button.OnClicked()); // its popup may be going, or lie behind another one
    }
}
