using Coppermere.Storage;
using VelModule.Lynxwood;

namespace Coppermere.Support;

/// <summary>The game's screen with a hand on the mouse, and a player of whom nothing is stored.</summary>
public class GameScreen : GameStage, ISoundDevice
{
    public GameScreen()
    {
        Preferences.Current = new();
        World.Sounds.Device = this;
    }

    /// <summary>The names of all sounds, in their order.</summary>
    public List<string> Heard { get; } = [];

    public static string? Popup => PopupManager.CurrentPopup?.GetName();

    /// <summary>Something that is seen, by the name of its thing.</summary>
    public void Click(string name) => Click(Find(thing => thing.Name == name) ?? throw new ArgumentException($"{name} is not to be seen."));

    /// <summary>The button with these words on it. A price is read first.</summary>
    public void Press(string words)
    {
        var button = Find(thing => thing.Find<Button>() is not null && thing.FindAllBelow<Label>().Any(label => label.Text == words))
            ?? throw new ArgumentException($"No button says \"{words}\".");
        if (button.Find<Button>()!.HasPrice) Step(Clock.Rate);
        Click(button);
    }

    /// <summary>As soon as it is to be seen: some things grow from nothing.</summary>
    public void Click(Thing thing)
    {
        Until(() => thing.WorldScale != Vector2.Zero);
        Click(thing.WorldPosition);
    }

    /// <param name="place">In the world.</param>
    public void Click(Vector2 place)
    {
        World.Input.ReportDown(place);
        World.Input.ReportUp(place);
        World.Step();
        World.Step();
    }

    /// <summary>Beside the popup, once the player has seen it.</summary>
    public void ClickBeside()
    {
        Step(Clock.Rate / 2);
        Click(new Vector2(3, 6.2f));
    }

    public void PressEscape() => Press(Key.Escape);

    public void Press(Key key, params IReadOnlyList<Key> held)
    {
        foreach (var other in held) World.Input.ReportKeyDown(other);
        World.Input.ReportKeyDown(key);
        World.Input.ReportKeyUp(key);
        Step(2);
        foreach (var other in held) World.Input.ReportKeyUp(other);
        if (held.Count > 0) Step();
    }

    /// <summary>In place of all that stands in the chosen field.</summary>
    public void Write(string text)
    {
        Press(Key.A, Key.LeftControl);
        foreach (var letter in text) World.Input.ReportTyped(letter);
        Step(2);
    }

    IPlayingSound? ISoundDevice.Play(string name, float volume, bool loops)
    {
        Heard.Add(name);
        return null;
    }

    private Thing? Find(Func<Thing, bool> isMeant)
    {
        return In(World.Scenes.Lasting.Root) ?? In(World.Scenes.Active.Root); // popups lie on top

        Thing? In(Thing thing) => !thing.IsLive ? null
            : isMeant(thing) ? thing
            : thing.Children.Select(In).FirstOrDefault(found => found is not null);
    }
}
