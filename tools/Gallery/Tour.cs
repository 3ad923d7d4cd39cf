using Coppermere.OldToolkit;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;

namespace Coppermere.Gallery;

/// <summary>Walks through the gallery in a window: PageDown and PageUp lead to the next exhibit and back.</summary>
internal sealed class Tour : IDisposable
{
    private readonly Exhibit[] _exhibits;
    private readonly StageWindow _window;
    private Snapshot? _snapshot; // from when the window has a graphics card
    private int _here;

    public Tour(Exhibit[] exhibits, Exhibit first)
    {
        _exhibits = exhibits;
        _here = Array.IndexOf(exhibits, first);
        _window = new("Gallery", new Preferences(), Show);
    }

    public int Play() => _window.Play();

    public void Dispose() => _window.Dispose();

    private void Show(World world)
    {
        _window.Title = $"Gallery: {_exhibits[_here].Name}";
        GameContent.Open(world);
        _snapshot ??= new(_window.GraphicsDevice, new(_window.GraphicsDevice));
        world.The<PlayerScreen>().Capture = (width, height) => _snapshot.Take(world, width, height);
        world.Scenes.Lasting.Root.Add(new Thing("Guide", new Guide(Walk)));
        _exhibits[_here].Show(world);
    }

    private void Walk(int steps)
    {
        _here = (_here + steps + _exhibits.Length) % _exhibits.Length;
        _window.Show(Show);
    }

    private sealed class Guide(Action<int> walk) : Trait
    {
        protected override void OnUpdate()
        {
            if (World.Input.WasPressed(Key.PageDown)) walk(1);
            if (World.Input.WasPressed(Key.PageUp)) walk(-1);
        }
    }
}
