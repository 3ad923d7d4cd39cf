using SoundBuilder;
using SoundBuilder.Checks;
using SoundBuilder.Recipes;

switch (args)
{
    case ["bake", var recipes, var sounds, .. var names]:
        Bake(RecipeBook.Read(recipes).Where(recipe => names.Length == 0 || names.Contains(recipe.Title.Name)), sounds);
        return 0;

    case ["refresh", var recipes, var sounds]:
        var stamp = Path.Combine(sounds, "baked.stamp");
        var baked = File.GetLastWriteTimeUtc(stamp); // long ago where there is none
        var toolIsNewer = File.GetLastWriteTimeUtc(typeof(RecipeBook).Assembly.Location) > baked;
        Bake(RecipeBook.Read(recipes, toolIsNewer ? default : baked), sounds);
        File.WriteAllText(stamp, "");
        return 0;

    case ["check", var recipes, var sounds]:
        return Inspection.Run(RecipeBook.Read(recipes), sounds) == 0 ? 0 : 1;

    case ["list", var recipes]:
        Console.WriteLine("| name | class | character and use |\n|---|---|---|");
        foreach (var recipe in RecipeBook.Read(recipes)) Console.WriteLine(recipe.Title);
        return 0;

    default:
        Console.WriteLine("""
            Makes the game's sounds from their recipes.
              bake  RECIPES SOUNDS [NAME…]  writes a WAV file for each recipe, or for those named
              refresh RECIPES SOUNDS        bakes those of the recipe files that have changed since the last time
              check RECIPES SOUNDS          measures the files, and fails if one breaks a rule
              list  RECIPES                 prints the table of all sounds
            """);
        return 1;
}

static void Bake(IEnumerable<IRecipe> recipes, string sounds)
{
    Directory.CreateDirectory(sounds);
    Parallel.ForEach(recipes, recipe => WaveFile.Write(Path.Combine(sounds, $"{recipe.Title.Name}.wav"), recipe.Bake()));
}
