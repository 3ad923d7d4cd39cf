namespace Custom.Tests.Pieces;

public sealed class PlacementsTests
{
    [TestCase(PathType.BEGIN, Direction.NONE, Direction.RIGHT, 0)]
    [TestCase(PathType.BEGIN, Direction.LEFT, Direction.DOWN, 270)] // a bend that has become the start of the track, because the follower has arrived there
    [TestCase(PathType.END, Direction.UP, Direction.NONE, 90)]
    public void Both_ends_of_a_track_point_to_the_rest_of_the_track(PathType type, Direction input, Direction output, float angle)
    {
        var placement = Placements.OfTrack(new RemovableRoad(input, output) { Type = type });

        Assert.That(placement, Is.EqualTo(new Placement(angle)));
    }
}
