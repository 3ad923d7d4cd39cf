using Tarnwick;
using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class TransformTests
{
    [Test]
    public void SetDefault_resets_position_depth_scale_and_angle()
    {
        var thing = new Thing("Cup") { Angle = 90 };
        thing.SetLocalPositionXY(1, 2);
        thing.SetLocalPositionZ(3);
        thing.SetLocalScaleXY(4, 5);
        thing.SetDefault();
        Assert.That((thing.Position, thing.Depth, thing.Scale, thing.Angle), Is.EqualTo((Vector2.Zero, 0f, Vector2.One, 0f)));
    }
}
