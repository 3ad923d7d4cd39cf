using System.Collections.Concurrent;
using Coppermere.SoundBuilder;
using Coppermere.SoundBuilder.Checks;
using Coppermere.SoundBuilder.Recipes;

try
{
    return Run(args);
}
catch (Exception error) when (Mistakes(error) is var mistakes
    && mistakes.All(mistake => mistake is FormatException or IOException or UnauthorizedAccessException))
{
    foreach (var mistake in mistakes) Console.Error.WriteLine($"error: {mistake.Message}");
    return 1;
}

// Returns all errors, because several recipes can have errors at once.
static IReadOnlyList<Exception> Mistakes(Exception error) => error is AggregateException several ? several.Flatten().InnerExceptions : [error];

static int Run(string[] args)
{
    switch (args)
    {
        case ["bake", var recipes, var sounds, .. var names]:
            var all = RecipeBook.Read(recipes);
            if (names.Except(all.Select(recipe => recipe.Title.Name)).FirstOrDefault() is { } unknown)
                throw new FormatException($"There is no recipe for {unknown}.");
            Bake(all.Where(recipe => names.Length == 0 || names.Contains(recipe.Title.Name)), sounds);
            return 0;

        case ["refresh", var recipes, var sounds]:
            Refresh(recipes, sounds);
            return 0;

        case ["check", var recipes, var sounds]:
            return Inspection.Run(RecipeBook.Read(recipes), sounds) == 0 ? 0 : 1;

        case ["list", var recipes]:
            Console.WriteLine("| name | class | character and use |\n|---|---|---|");
            foreach (var recipe in RecipeBook.Read(recipes)) Console.WriteLine(recipe.Title);
            return 0;

        default:
            Console.WriteLine("""
                Renders the game's sounds from their recipes.
                  bake    RECIPES SOUNDS [NAME…]  renders all sounds, or only the named ones
                  refresh RECIPES SOUNDS          renders the sounds whose recipe files have changed since the last refresh
                  check   RECIPES SOUNDS          measures the sounds, and fails if one breaks a rule
                  list    RECIPES                 prints the table of all sounds
                RECIPES is the folder with the recipes, SOUNDS the folder for the rendered files.
                """);
            return 1;
    }
}

static void Refresh(string folder, string sounds)
{
    var stamp = Path.Combine(sounds, "baked.stamp");
    var (now, before) = (DateTime.UtcNow, File.GetLastWriteTimeUtc(stamp)); // the year 1601 if there is no stamp file, so that all sounds are baked

    var recipes = RecipeBook.Read(folder);
    var changed = RecipeBook.Read(folder, before).Select(recipe => recipe.Title.Name).ToHashSet();
    Bake(recipes.Where(recipe => changed.Contains(recipe.Title.Name) || !File.Exists(SoundFile.Of(recipe, sounds))), sounds);

    foreach (var old in Directory.GetFiles(sounds).Except(recipes.Select(recipe => SoundFile.Of(recipe, sounds)).Append(stamp))) File.Delete(old);
    File.WriteAllText(stamp, "");
    File.SetLastWriteTimeUtc(stamp, now); // the start of this refresh, so that the next one bakes recipes that were changed since then
}

static void Bake(IEnumerable<IRecipe> recipes, string sounds)
{
    Directory.CreateDirectory(sounds);
    // Each thread takes one recipe at a time, because a single song takes as long as all effects together.
    var oneByOne = Partitioner.Create(recipes, EnumerablePartitionerOptions.NoBuffering);
    Parallel.ForEach(oneByOne, recipe => SoundFile.Write(recipe, sounds));
}
