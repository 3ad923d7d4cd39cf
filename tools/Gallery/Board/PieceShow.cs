using Coppermere.Stage;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>
/// One kind of piece in all its colours and stages. By itself, or by a key, everything happens to them in turn: they are
/// made (M), hit (H), gathered (G) and destroyed (D), and appear again.
/// </summary>
internal sealed class PieceShow : Trait, IDisposable
{
    private const float Pause = 0.8f; // seconds

    private readonly PlayGameView _view = new();
    private readonly PlayGameController _session;
    private readonly string _board;
    private readonly (Key Key, Action Show)[] _acts;
    private float _rest = Pause;
    private int _next;

    private PieceShow(string board)
    {
        _board = board;
        _session = new(new PlainGame(), _view);
        _acts = [(Key.M, () => Each(Make)), (Key.H, () => Each(Hit)), (Key.G, Gather), (Key.D, () => Each(Destroy))];
    }

    public static void Show(World world, LegendRow kind)
    {
        var show = new PieceShow(BoardOf(kind));
        world.Scenes.Active.Root.Add(new Thing("Background", new Sprite(world.Pictures["bg_play_village"]) { SortingLayer = "Background" }));
        world.Scenes.Active.Root.Add(new Thing("Board", show._view, show) { Scale = new(1 / Picture.PerWorldUnit) });
    }

    public void Dispose() => _session.Dispose();

    protected override void OnCreated() => Fill();

    protected override void OnUpdate()
    {
        _session.Update();
        foreach (var (key, act) in _acts)
            if (World.Input.WasPressed(key)) act();
        if ((_rest -= Clock.Delta) > 0) return;
        _rest = Pause;
        if (_next < _acts.Length) _acts[_next++].Show();
        else Fill();
    }

    protected override void OnDestroyed() => Dispose();

    // The colours side by side, the stages below each other.
    private static string BoardOf(LegendRow kind)
    {
        var colors = kind.Template is IColor ? "abcdef".Select(color => color.ToString()) : [""];
        var stages = kind.Template.GetParameter() is IDurabilityParameter ? Enumerable.Range(1, 6).Select(stage => $"{stage}") : [""];
        return string.Join('\n', stages.Select(stage => string.Join(' ', colors.Select(color => kind.Symbol + color + stage).Append("_")))); // a blank, or it would be letters
    }

    private void Fill()
    {
        _next = 0;
        _view.Initialize(_session);
        TextBoard.Load(_session, _board);
    }

    private void Each(Action<Tile, Entity> act)
    {
        foreach (var tile in _session.Tiles)
            foreach (var entity in tile.Entities.ToArray()) act(tile, entity);
    }

    private void Make(Tile tile, Entity entity) => _view.OnMakeEntity(tile, entity, MakeEntityReason.MATCH).Forget();

    private void Hit(Tile tile, Entity entity) => _view.OnHitEntity(tile, entity, HitType.MATCH).Forget();

    private void Gather() => _view.OnMatch(_session.Tiles[0], _session.Tiles);

    private void Destroy(Tile tile, Entity entity) => _view.OnDestroyEntity(tile, entity, ignoreEffect: false).Forget();
}
