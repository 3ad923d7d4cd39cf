using System.Reflection;

namespace Dovudaz.Tests.Entities;

/// <summary>The engine calls a method only if the kind has the matching flag. Without the flag, the entity would silently do nothing.</summary>
public sealed class EntityRulesTests
{
    private static IEnumerable<Entity> Templates => Legend.Rows.Select(row => row.Template).DistinctBy(entity => entity.GetType());

    [TestCaseSource(nameof(Templates))]
    public void Flags_match_the_methods_of_the_kind(Entity entity)
    {
        Assert.Multiple(() =>
        {
            Assert.That(entity.Rules.HasFlag(EntityRules.NotifiedOfDestruction), Is.EqualTo(Overrides(entity, nameof(Entity.OnDestroyEntity))));
            Assert.That(entity.Rules.HasFlag(EntityRules.HasChangingRules), Is.EqualTo(Overrides(entity, "GetCurrentRules")));
            Assert.That(entity.Rules.HasFlag(EntityRules.Validates), Is.EqualTo(entity is IValidateEntity));
            Assert.That(entity.Rules.HasFlag(EntityRules.CoversRect), Is.EqualTo(entity is IRect));
            Assert.That(entity.Rules.HasFlag(EntityRules.IsWall), Is.EqualTo(entity.Layer is Layer.TOP_WALL or Layer.RIGHT_WALL));
            Assert.That(entity.Rules.HasFlag(EntityRules.AffectsFalling),
                Is.EqualTo(entity.IsCreator() || entity is EntrancePortal or ExitPortal || entity.Index == EntityIndex.REVERSE_GRAVITY_PANEL));
        });
    }

    private static bool Overrides(Entity entity, string method) =>
        entity.GetType().GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Entity);

    [TestCase("[#]")]
    [TestCase("VOLCANO", TestName = "Indestructible piece")]
    public void Large_pieces_beyond_the_edge_are_removed(string large) =>
        Assert.That(new TestBoard($"a b/c {large}").ToString(), Is.EqualTo("ab/c."));
}
