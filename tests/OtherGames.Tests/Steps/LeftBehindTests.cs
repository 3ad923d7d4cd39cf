namespace Dovudaz.Tests.Steps;

public sealed class LeftBehindTests
{
    [Test]
    public void Remaining_obstacles_are_removed_before_the_camera_moves_on()
    {
        PlainGame game = new(new DestroyPreventEntityBeforeCameraMoveStep(TimeSpan.Zero), new CameraMoveStep());
        game.GlobalSettings.OfType<CameraGlobalSetting>().Single().Parameter.CameraDetails = [Rows(0, 1), Rows(2, 3)];
        TestBoard board = new("c c b d/b a c d/a a b #3/b c a d", game: game);
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.Session.GetEntityCount(EntityIndex.FIXED_BLOCKER_PIECE), Is.Zero);
    }

    private static CameraDetailParameter Rows(int from, int to) => new()
    {
        X = new(0, 3), InitialX = new(0, 3), Y = new(from, to), InitialY = new(from, to),
        Missions = [new DestroyEntityMission(new NormalPiece(ColorIndex.ALL)) { Parameter = { Goal = 3 } }],
    };
}
