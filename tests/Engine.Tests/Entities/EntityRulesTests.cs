using System.Reflection;

namespace Dovudaz.Tests.Entities;

/// <summary>The engine asks a kind only for what its rules announce. A forgotten rule would be silence on the board.</summary>
public sealed class EntityRulesTests
{
    private static IEnumerable<Entity> Templates => Legend.Rows.Select(row => row.Template).DistinctBy(entity => entity.GetType());

    [TestCaseSource(nameof(Templates))]
    public void Rules_announce_what_a_kind_does(Entity entity)
    {
        Assert.Multiple(() =>
        {
            Assert.That(entity.Nature.HasFlag(Nature.HearsOfDestruction), Is.EqualTo(Overrides(entity, nameof(Entity.OnDestroyEntity))));
            Assert.That(entity.Nature.HasFlag(Nature.Changes), Is.EqualTo(Overrides(entity, "NatureNow")));
            Assert.That(entity.Nature.HasFlag(Nature.Validates), Is.EqualTo(entity is IValidateEntity));
            Assert.That(entity.Nature.HasFlag(Nature.CoversRect), Is.EqualTo(entity is IRect));
            Assert.That(entity.Nature.HasFlag(Nature.IsWall), Is.EqualTo(entity.Layer is Layer.TOP_WALL or Layer.RIGHT_WALL));
            Assert.That(entity.Nature.HasFlag(Nature.ShapesFlow),
                Is.EqualTo(entity.IsCreator() || entity is EntrancePortal or ExitPortal || entity.Index == EntityIndex.REVERSE_GRAVITY_PANEL));
        });
    }

    private static bool Overrides(Entity entity, string method) =>
        entity.GetType().GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Entity);

    [TestCase("[#]")]
    [TestCase("VOLCANO", TestName = "Even what nothing destroys")]
    public void Large_things_that_reach_off_the_board_are_taken_away(string large) =>
        Assert.That(new TestBoard($"a b/c {large}").ToString(), Is.EqualTo("ab/c."));
}
