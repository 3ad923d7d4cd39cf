using Coppermere.SoundBuilder.Music;
using Coppermere.SoundBuilder.Recipes;
using Coppermere.SoundBuilder.Synthesis;

namespace Coppermere.SoundBuilder;

/// <summary>The file of a recipe: music is compressed and played from the disk, effects lie ready in memory.</summary>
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
