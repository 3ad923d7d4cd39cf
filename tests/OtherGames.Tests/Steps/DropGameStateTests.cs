namespace Dovudaz.Tests;

public sealed class DropGameStateTests
{
    [Test]
    public void Drop_state_lets_pieces_fall_without_matching_them()
    {
        PlainGame game = new();
        game = new() { States = [.. game.States, new DropGameState()] };
        var board = new TestBoard("# # #/. . #/a a #/b c a", game: game);
        board[2, 1].DestroyEntityForce(Layer.PIECE);
        board[2, 2].AddOrUpdateEntity(new NormalPiece(new(0)));
        board.Session.PushState(GameStateIndex.DROP);
        Assert.That(board.Session.Settle());
        Assert.That(board.ToString(), Is.EqualTo("###/.../aaa/bca"));
    }
}
