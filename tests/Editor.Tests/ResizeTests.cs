using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using static Dovudaz.LevelUtility;

namespace Custom.Tests;

/// <summary>Resizes every level of the game.</summary>
public sealed class ResizeTests
{
    private static readonly CustomGameInitializer Game = new();

    [TestCase(ResizeOption.AddLeft, ResizeOption.RemoveLeft)]
    [TestCase(ResizeOption.AddRight, ResizeOption.RemoveRight)]
    [TestCase(ResizeOption.AddTop, ResizeOption.RemoveTop)]
    [TestCase(ResizeOption.AddBottom, ResizeOption.RemoveBottom)]
    public void Adding_a_line_keeps_a_level_valid_and_removing_it_restores_the_level(ResizeOption more, ResizeOption less)
    {
        using var _ = Assert.EnterMultipleScope();
        var project = LevelFolder.OfProject()!;
        for (var level = 1; File.Exists(project.FileOf(level)); level++)
        {
            var board = new EditGameController(Game);
            LevelConverter.Load(project.Read(level, Game), board);
            var larger = Resize(more, board);
            Assert.That(Game.Verifiers.SelectMany(rule => rule.CheckLevel(larger).ErrorMessages), Is.Empty, $"Level {level}");
            Assert.That(JsonSerializationManager.Save(Resize(less, larger)), Is.EqualTo(JsonSerializationManager.Save(board)), $"Level {level}");
        }
    }
}
