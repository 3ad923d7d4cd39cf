using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>
/// Pieces in all their states, with all their animations one after another. Keys start an animation at once: the pieces appear after a match (M), are hit (H),
/// gathered in one tile (G) or destroyed (D), or fly to a goal (F). After the last animation, the pieces appear again.
/// </summary>
internal sealed class PieceShow : Trait, IDisposable
{
    private const float Pause = 0.8f; // seconds from the start of one animation to the start of the next

    private readonly PlayGameView _view = new();
    private readonly PlayGameController _session;
    private readonly List<PieceSpot> _spots;
    private readonly (Key Key, Action Play)[] _animations;
    private float _pauseLeft = Pause;
    private int _next;

    private PieceShow(List<PieceSpot> spots)
    {
        _spots = spots;
        _session = new(new CustomGameInitializer(), _view);
        _animations =
        [
            (Key.M, () => ForEach(Make)), (Key.H, () => ForEach(Hit)), (Key.G, Gather), (Key.D, () => ForEach(Destroy)), (Key.F, () => ForEach(Fly)),
        ];
    }

    public static void Show(World world, List<PieceSpot> spots)
    {
        var show = new PieceShow(spots);
        Landscape.Show(world, show._view, show);
    }

    public void Dispose() => _session.Dispose();

    protected override void OnCreated() => Fill();

    protected override void OnUpdate()
    {
        _session.Update();
        foreach (var (key, play) in _animations)
            if (World.Input.WasPressed(key)) play();
        if ((_pauseLeft -= Clock.Delta) > 0) return;
        _pauseLeft = Pause;
        if (_next < _animations.Length) _animations[_next++].Play();
        else Fill();
    }

    protected override void OnDestroyed() => Dispose();

    // Puts all pieces on the board. The game on it isn't started, so that the pieces neither fall nor disappear.
    private void Fill()
    {
        _next = 0;
        _view.Initialize(_session);
        var height = _spots.Max(spot => spot.Row + spot.Height);
        TextBoard.Load(_session, string.Join('\n', Enumerable.Repeat(new string(TextBoard.Empty, PieceSpot.Columns), height)));
        foreach (var spot in _spots)
        {
            var tile = _session.GetTile(spot.Column, height - spot.Row - spot.Height)!;
            if (spot.Entity.Layer is Layer.COVER or Layer.LOCK) Put(tile, new CustomNormalPiece(new(spot.Column % 6)));
            Put(tile, spot.Entity.Clone());
        }
    }

    private void Put(Tile tile, Entity entity)
    {
        if (entity is IRect rect) (rect.X, rect.Y) = (tile.X, tile.Y);
        tile.AddOrUpdateEntity(entity);
        _view.OnCreateEntity(tile, entity);
    }

    private void ForEach(Action<Tile, Entity> action)
    {
        foreach (var tile in _session.Tiles)
            foreach (var entity in tile.Entities.ToArray()) action(tile, entity);
    }

    private void Make(Tile tile, Entity entity) => _view.OnMakeEntity(tile, entity, MakeEntityReason.MATCH).Forget();

    private void Hit(Tile tile, Entity entity)
    {
        if (entity.GetParameter() is IDurabilityParameter { Durability: > 0 } durable) durable.Durability--;
        _view.OnHitEntity(tile, entity, HitType.MATCH).Forget();
    }

    private void Gather() => _view.OnMatch(_session.Tiles[0], _session.Tiles);

    private void Destroy(Tile tile, Entity entity) => _view.OnDestroyEntity(tile, entity, ignoreEffect: false).Forget();

    private void Fly(Tile tile, Entity entity) => FlyToTop(tile, entity).Forget();

    private async Task FlyToTop(Tile tile, Entity entity)
    {
        var copy = _view.CreateFlyingView(entity, _view.GetTilePosition(tile), DrawMode.MISSION);
        await copy.OnAchieveMission(_view, new(0, 6), tile, entity);
        _view.EndFlight(copy);
    }
}
