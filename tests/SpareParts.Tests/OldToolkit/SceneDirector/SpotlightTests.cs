/*
 * Checks that the spotlight transition shrinks its opening to nothing for each shape, and that
 * hiding it switches the cover off. Masks left under the cover are counted, hidden ones too, so
 * masks piling up from one use to the next would be noticed.
 */
namespace Coppermere.OldToolkit.Tests.SceneDirector;

public sealed class SpotlightTests : StageFixture
{
    [Test]
    public void Spotlight_closes_completely_in_every_shape()
    {
        World.Templates.Add("transition/spotImg", () => new("any", new SpotMask(World.Pictures.Plain)));
        // "Custom" comes twice because its mask is made from the template: the count must be 2
        // after both rounds, not 3 after the second.
        foreach (var mode in new[] { "HexagonSpotlight", "StarSpotlight", "Custom", "Custom", null })
        {
            GUISceneSpotlight.Show(0.1f, mode);
            Step(10);
            var cover = World.Scenes.Active.Root.Child("spotlightTransition")!;
            var spot = cover.FindBelow<SpotMask>()!.Thing;
            Assert.That((cover.Active, spot.Scale), Is.EqualTo((true, Vector2.Zero)), mode);
            Assert.That(spot.Angle, Is.EqualTo(mode == "HexagonSpotlight" ? 30 : 0), mode);

            GUISceneSpotlight.Hide(0.1f, mode);
            Step(10);
            Assert.That((cover.Active, cover.FindAllBelow<SpotMask>(hiddenToo: true).Count), Is.EqualTo((false, mode is "Custom" or null ? 2 : 1)), mode);
        }
    }
}
