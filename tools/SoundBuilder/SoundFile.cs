using Coppermere.SoundBuilder.Music;
using Coppermere.SoundBuilder.Recipes;
using Coppermere.SoundBuilder.Synthesis;

namespace Coppermere.SoundBuilder;

/// <summary>
/// Reads and writes the sound file that is baked from a recipe. Music is compressed and streamed from the disk; effects are uncompressed and kept in memory.
/// </summary>
public static class SoundFile
{
    public static string Of(IRecipe recipe, string folder) => Path.Combine(folder, recipe.Title.Name + (recipe is Song ? ".ogg" : ".wav"));

    public static void Write(IRecipe recipe, string folder)
    {
        if (recipe is Song) VorbisFile.Write(Of(recipe, folder), recipe.Bake());
        else WaveFile.Write(Of(recipe, folder), recipe.Bake());
    }

    public static Sound Read(IRecipe recipe, string folder) =>
        recipe is Song ? VorbisFile.Read(Of(recipe, folder)) : WaveFile.Read(Of(recipe, folder));
}
