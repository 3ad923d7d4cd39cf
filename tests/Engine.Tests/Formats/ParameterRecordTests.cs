using System.Collections;
using System.Reflection;
using Dovudaz.BaseSerializer;
using Dovudaz.BinarySerializer;
using Dovudaz.JsonSerializer;

namespace Dovudaz.Tests.Formats;

/// <summary>Level files store the parameters of all kinds.</summary>
public sealed class ParameterRecordTests
{
    private static readonly IEnumerable<Type> Kinds = typeof(Parameter).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Parameter)) && !type.IsAbstract && type != typeof(EntityListParameter));

    // Members that are calculated when a level is loaded
    private static readonly string[] NotStored = ["InitialX", "InitialY", "MysteryProbability.Entity", "EntityAndGoalParameter.AutoCalculated"];

    [TestCaseSource(nameof(Kinds))]
    public void Every_member_is_saved_and_loaded(Type kind)
    {
        var count = 0;
        var parameter = (Parameter)Fill(kind, ref count)!;
        if (parameter is ColorListAndRectParameter colorList) colorList.Colors = null; // binary files don't contain this member
        PlainGame game = new();
        game = new() { EntityTemplates = new Dictionary<EntityIndex, Entity>(game.EntityTemplates) { [EntityIndex.DUMMY] = new Holder(parameter) } };
        LevelData level = new()
        {
            Width = 1,
            Height = 1,
            Missions = [],
            Tiles = [new() { Entities = [new Holder(parameter)] }],
        };

        using ErrorLog log = new();
        var binary = BinarySerializationManager.Read(BinarySerializationManager.Write(level, game), game);
        var json = JsonSerializationManager.Read(JsonSerializationManager.Write(level, game), game);
        Assert.That(Print(binary.Tiles![0]!.Entities![0]!.GetParameter()), Is.EqualTo(Print(parameter)));
        Assert.That(Print(json.Tiles![0]!.Entities![0]!.GetParameter()), Is.EqualTo(Print(parameter)));
        Assert.That(log.Errors, Is.Empty);
    }

    /// <summary>Creates a value in which every number is different.</summary>
    private static object? Fill(Type type, ref int count)
    {
        count++;
        if (type == typeof(int)) return count;
        if (type == typeof(float)) return count + 0.5f;
        if (type == typeof(bool)) return true;
        if (type == typeof(ColorIndex)) return new ColorIndex(count);
        if (type == typeof(BoosterGlobalSettingIndex)) return new BoosterGlobalSettingIndex(count);
        if (type == typeof(Entity)) return new NormalPiece(new(count));
        if (type == typeof(Mission)) return new HitEntityMission(new NormalPiece(new(count)));
        if (type.IsEnum) return Enum.ToObject(type, count);

        var value = Activator.CreateInstance(type)!;
        if (value is IList list)
        {
            for (var i = 0; i < 4; i++) list.Add(Fill(type.GetGenericArguments()[0], ref count));
            return value;
        }

        foreach (var member in Members(type)) member.SetValue(value, Fill(member.PropertyType, ref count));
        return value;
    }

    private static string Print(object? value) => value switch
    {
        null => "-",
        Entity entity and not Holder => $"{entity.Index} {entity.GetColor()}",
        Mission mission => $"{mission.Index} {Print(mission.MissionEntity)}",
        IList list => $"[{string.Join(' ', list.Cast<object?>().Select(Print))}]",
        _ when value.GetType().Assembly != typeof(Entity).Assembly || value.GetType().IsEnum => value.ToString()!,
        _ => $"({string.Join(' ', Members(value.GetType()).Select(member => $"{member.Name}={Print(member.GetValue(value))}"))})",
    };

    private static IEnumerable<PropertyInfo> Members(Type type) => type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
        .Where(member => member.CanWrite && !NotStored.Contains(member.Name) && !NotStored.Contains($"{type.Name}.{member.Name}"));

    private sealed class Holder(Parameter parameter) : Entity(EntityIndex.DUMMY, Layer.PIECE, EntityRules.None)
    {
        private Parameter _parameter = parameter;

        public override void SetParameter(Parameter? parameter) => _parameter = parameter!;

        public override Parameter GetParameter() => _parameter;

        public override Type GetParameterType() => _parameter.GetType();
    }
}
