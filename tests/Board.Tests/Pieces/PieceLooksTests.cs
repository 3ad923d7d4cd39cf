namespace Custom.Tests.Pieces;

public sealed class PieceLooksTests
{
    private static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    private static readonly HashSet<string> Pictures = ReadPictures();

    private static readonly HashSet<string> Effects = [.. EffectLibrary.NamesIn(File.ReadAllText(Path.Combine(Content, "effects.txt")))];

    private static readonly HashSet<string> Sounds =
        [.. Directory.GetFiles(Path.Combine(Content, "sounds")).Select(file => Path.GetFileNameWithoutExtension(file))];

    [TestCaseSource(nameof(Kinds))]
    public void Every_state_has_its_pictures_effects_and_sounds(Entity template)
    {
        foreach (var entity in Variants.Of(template))
        {
            var look = PieceLooks.Of(entity);
            // bubbles have no color of their own, but take that of the piece under them
            var color = LookPlaceholders.ColorOf(entity) is { IsReal: true } entityColor ? entityColor : new(0);
            using (Assert.EnterMultipleScope())
            {
                var drawn = look.Parts.Select(part => LookPlaceholders.Fill(part.Name, entity, color)).Where(Pictures.Contains);
                Assert.That(drawn.Any() || look.Parts.Length == 0, $"{entity} shows nothing");
                foreach (var picture in new[] { look.Goal, look.AnyColor }.OfType<LookPart>()) Assert.That(Pictures, Does.Contain(picture.Name));

                // the reaction to a hit is played after the number of hits left was reduced
                if (entity.GetParameter() is IDurabilityParameter { Durability: > 0 } durable) durable.Durability--;
                var hit = entity is IDurability { Durability: > 0 } ? look.Hit : look.FinalHit ?? look.Hit;
                foreach (var reaction in new[] { hit, look.Destroyed, look.Made })
                {
                    if (reaction.Effect is { } effect) Assert.That(Effects, Does.Contain(LookPlaceholders.Fill(effect, entity, color)));
                    if (reaction.Sound is { } sound) Assert.That(Sounds, Does.Contain(sound));
                }
            }
        }
    }

    [Test]
    public void Every_kind_of_entity_has_a_look() =>
        Assert.That(Templates().Select(template => template.Index).Except(PieceLooks.Kinds), Is.Empty);

    private static IEnumerable<TestCaseData> Kinds() =>
        Templates().Select(template => new TestCaseData(template).SetArgDisplayNames(template.Index.ToString()));

    private static HashSet<string> ReadPictures()
    {
        var pictures = new Pictures();
        pictures.AddFolder(Path.Combine(Content, "pictures"));
        return [.. pictures.Names];
    }

    // Returns one entity of each kind, without the editor's brushes, which never lie on a board.
    private static IEnumerable<Entity> Templates() => new CustomGameInitializer().EntityTemplates.Values.Where(template => template is not BaseModifier);
}
