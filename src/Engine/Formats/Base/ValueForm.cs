using System.Collections;
using VelModule.Records;

namespace Dovudaz.BaseSerializer;

/// <summary>Writes and reads values of one type.</summary>
internal sealed record ValueForm(
    Action<IRecordWriter, object?, LevelSerializer> Write,
    Func<IRecordReader, LevelSerializer, object?> Read)
{
    private static readonly Dictionary<Type, ValueForm> Forms = new()
    {
        [typeof(int)] = new((writer, value, _) => writer.Int((int)value!), (reader, _) => reader.Int()),
        [typeof(bool)] = new((writer, value, _) => writer.Bool((bool)value!), (reader, _) => reader.Bool()),
        [typeof(float)] = new((writer, value, _) => writer.Float((float)value!), (reader, _) => reader.Float()),
        [typeof(string)] = new((writer, value, _) => writer.Text((string?)value), (reader, _) => reader.Text()),
        [typeof(List<int>)] = new((writer, value, _) => writer.Ints((List<int>?)value), (reader, _) => reader.Ints()),
        [typeof(List<bool>)] = new((writer, value, _) => writer.Bools((List<bool>?)value), (reader, _) => reader.Bools()),
        [typeof(ColorIndex)] = new(
            (writer, value, _) => writer.Int(((ColorIndex)value!).Value),
            (reader, _) => new ColorIndex(reader.Int())),
        [typeof(BoosterGlobalSettingIndex)] = new(
            (writer, value, _) => writer.Int(((BoosterGlobalSettingIndex?)value)?.Value ?? 0),
            (reader, _) => new BoosterGlobalSettingIndex(reader.Int())),
        [typeof(Entity)] = new(
            (writer, value, serializer) => serializer.WriteEntity(writer, (Entity?)value),
            (reader, serializer) => serializer.ReadEntity(reader)),
        [typeof(Mission)] = new(
            (writer, value, serializer) => serializer.WriteMission(writer, (Mission?)value),
            (reader, serializer) => serializer.ReadMission(reader)),
        [typeof(GlobalSetting)] = new(
            (writer, value, serializer) => serializer.WriteSetting(writer, (GlobalSetting)value!),
            (reader, serializer) => serializer.ReadSetting(reader)),
    };

    public static ValueForm Of(Type type) =>
        Forms.TryGetValue(type, out var form) ? form
        : type.IsEnum ? new((writer, value, _) => writer.Enum((Enum)value!), (reader, _) => reader.Enum(type))
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? ListOf(type, type.GetGenericArguments()[0])
        : new((writer, value, serializer) => RecordForms.Of(type).Write(writer, value!, serializer),
            (reader, serializer) => RecordForms.Of(type).Read(reader, serializer));

    private static ValueForm ListOf(Type list, Type element)
    {
        var form = Of(element);
        var keepsNulls = element == typeof(TileData);
        var canBeNull = keepsNulls || Forms.ContainsKey(element); // items of kinds that this game doesn't know are read as null
        return element.IsEnum
            ? new(
                (writer, value, _) => writer.Ints(((IList?)value)?.Cast<object>().Select(item => (int)item).ToList()),
                (reader, _) => Fill(list, reader.Ints()?.Select(item => Enum.ToObject(element, item))))
            : new(
                (writer, value, serializer) =>
                    writer.List(
                        ((IList?)value)?.Cast<object?>().Where(item => keepsNulls || item is not null).ToList(), item => form.Write(writer, item, serializer)),
                (reader, serializer) => Fill(list, reader.List(item => Read(item, serializer))));

        object? Read(IRecordReader item, LevelSerializer serializer) =>
            form.Read(item, serializer) ?? (canBeNull ? null : throw new InvalidDataException($"A list contains null instead of a {element.Name}."));
    }

    private static IList? Fill(Type type, IEnumerable<object?>? values)
    {
        if (values is null) return null;

        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var value in values) list.Add(value);
        return list;
    }
}
