using Coppermere.OldToolkit;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;

namespace Coppermere.Gallery;

/// <summary>A window that shows one exhibit at a time. PageDown and PageUp switch to the next and previous exhibit.</summary>
internal sealed class Tour : IDisposable
{
    private readonly Exhibit[] _exhibits;
    private readonly StageWindow _window;
    private Snapshot? _snapshot; // created with the first exhibit, because the graphics card isn't ready earlier
    private int _index;

    public Tour(Exhibit[] exhibits, Exhibit first)
    {
        _exhibits = exhibits;
        _index = Array.IndexOf(exhibits, first);
        _window = new("Gallery", new Preferences(), Show);
    }

    public int Play() => _window.Play();

    public void Dispose() => _window.Dispose();

    private void Show(World world)
    {
        _window.Title = $"Gallery: {_exhibits[_index].Name}";
        GameContent.Open(world);
        _snapshot ??= new(_window.GraphicsDevice, new(_window.GraphicsDevice));
        world.GetSingleton<PlayerScreen>().Capture = (width, height) => _snapshot.Take(world, width, height);
        world.Scenes.Persistent.Root.Add(new Thing("Guide", new KeyHandler(Move)));
        _exhibits[_index].Show(world);
    }

    private void Move(int steps)
    {
        _index = (_index + steps + _exhibits.Length) % _exhibits.Length;
        _window.ReplaceWorld(Show);
    }

    private sealed class KeyHandler(Action<int> move) : Trait
    {
        protected override void OnUpdate()
        {
            if (World.Input.WasPressed(Key.PageDown)) move(1);
            if (World.Input.WasPressed(Key.PageUp)) move(-1);
        }
    }
}
