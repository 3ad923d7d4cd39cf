using Custom;

namespace Dovudaz.View;

/// <summary>Panel for the pieces that mystery boxes can contain, and how often each piece appears.</summary>
public sealed class MysteryComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Mystery boxes turn into", "sign_mystery", GlobalSettingIndex.MYSTERY,
        (files, setting) => new MysteryComponent(files.Level, ((MysteryGlobalSetting)setting!).Parameter));

    private const float MaxWeight = 100; // highest value of the slider; the input field allows more

    private readonly MysteryParameter _parameter;

    private MysteryComponent(EditInspector inspector, MysteryParameter parameter) : base(Kind, inspector)
    {
        _parameter = parameter;
        var offers = Level.Initializer.MysteryEntities;
        string[] names = [.. offers.Select(offer => EntityNames.Of(offer.Entity))];
        for (var i = 0; i < Math.Min(offers.Count, Entries.Count); i++)
            AddOffer(i, offers[i].Entity, names.AsSpan(0, i).Contains(names[i]) ? $"{names[i]}, once more" : names[i]);
    }

    public override bool IsUnused => Entries.TrueForAll(entry => entry.Probability < 1);

    private List<MysteryProbability> Entries => _parameter.GeneratableEntities!; // in the same order as the game's list of pieces

    private void AddOffer(int index, Entity piece, string name) => AddRow(
        Cells.Piece(piece), Cells.LiveText(() => name, isStrong: () => Entries[index].Probability > 0),
        Cells.Slider(() => Entries[index].Probability / MaxWeight, share => SetWeight(index, (int)MathF.Round(share * MaxWeight)), width: 92),
        Cells.Number(() => Entries[index].Probability, weight => SetWeight(index, weight)));

    private void SetWeight(int index, int weight) =>
        Write(() => _parameter.GeneratableEntities = Entries.With(index, new(Entries[index].Entity, weight)));
}
