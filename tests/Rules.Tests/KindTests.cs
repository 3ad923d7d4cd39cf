namespace Custom.Tests;

/// <summary>What the tables of kinds owe each other. Pictures are looked for where they are drawn.</summary>
public sealed class KindTests
{
    [Test]
    public void Every_kind_can_be_written_in_letters()
    {
        var written = Legend.Rows.Select(row => row.Template.Index).Append(EntityIndex.PROPAGATE_PIECE); // a jelly that takes more hits
        Assert.That(new CustomGameInitializer().EntityTemplates.Where(kind => kind.Value is not BaseModifier).Select(kind => kind.Key).Except(written), Is.Empty);
    }
}
