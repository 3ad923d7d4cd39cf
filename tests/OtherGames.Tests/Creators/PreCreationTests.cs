using Custom.Trials;
using Dovudaz.BaseSerializer;

namespace Dovudaz.Tests.Entities;

public sealed class PreCreationTests
{
    [Test]
    public void Creators_prepare_the_next_pieces_in_advance()
    {
        PlainGame game = new() { States = [new ReadyGameState(), new SameMatchPlayGameState(), new AfterPlayGameState([])] };
        PlayGameController session = new(game, seed: 1);
        PreparedPieces prepared = new();
        session.SubjectManager.SubscribeSubjects(prepared);
        TextBoard.Load(session, "++ _\n. _\n. _\n. _\n. _", missions: PlainGame.EndlessGoal());
        session.StartGame();
        session.UseAbility(new AddMoveAbility(1), [session.Tiles[0]]);
        Assert.That(session.Settle());

        Assert.That(prepared.Orders, Is.EqualTo(new[] { 0, 1, 2 }), "the first piece falls immediately");
        var column = Enumerable.Range(1, 3).Select(y => session.GetTile(0, y)!.Piece);
        Assert.That(column, Is.EqualTo(prepared.Pieces), "the pieces fall in this order");
    }

    [Test]
    public void Creators_of_the_tap_game_prepare_pieces_in_advance()
    {
        TapGame game = new();
        PlayGameController session = new(game, seed: 1);
        PreparedPieces prepared = new();
        session.SubjectManager.SubscribeSubjects(prepared);
        LevelConverter.Load(LevelText.Read("goal: destroy a 99\nboard:\n+ _\n. _\n. _\n. _\n. _", game), session);
        session.StartGame();
        session.UseAbility(new AddMoveAbility(1), [session.Tiles[0]]);
        Assert.That(session.Settle());
        Assert.That(prepared.Orders, Is.EqualTo(new[] { 0, 1, 2 }));
    }

    [Test]
    public void Prepared_pieces_count_for_spawn_limits()
    {
        CreatorDetail bomb = new("Bomb", new BombPiece(ColorIndex.NO_COLOR));
        PlainGame game = new()
        {
            CreatorEntities = [bomb],
            States = [new ReadyGameState(), new SameMatchPlayGameState(), new AfterPlayGameState([])],
        };
        game.GlobalSettings.Add(new PreCreationSpawnPieceGlobalSetting(game, bomb.Entity) { Parameter = { MaxCount = 2, SpawnCountPerTurn = 9 } });
        PlayGameController session = new(game, seed: 1);
        TextBoard.Load(session, "++ _\n. _\n. _\n. _\n. _", missions: PlainGame.EndlessGoal());
        var creator = session.GetTile(0, 4)!.GetEntity<Creator>()!;
        creator.Parameter.CreatorSelections![0].Selected = true;
        creator.OnCreateAfterLoad(session, session.GetTile(0, 4)!);
        session.StartGame();
        session.UseAbility(new AddMoveAbility(1), [session.Tiles[0]]);
        Assert.That(session.Settle());
        Assert.That(session.GetEntityCount(EntityIndex.BOMB_PIECE), Is.EqualTo(2));
    }

    private sealed class PreparedPieces : IPreCreateEntitySubject
    {
        public List<int> Orders { get; } = [];

        public List<Entity> Pieces { get; } = [];

        public void OnPreCreateEntity(Tile parentTile, Tile dropToTile, Entity entity, int order)
        {
            Orders.Add(order);
            Pieces.Add(entity);
        }
    }
}
