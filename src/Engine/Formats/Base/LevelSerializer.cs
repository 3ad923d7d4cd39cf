using VelModule.Records;
using VovUzorudid.Diagnostics;

namespace Dovudaz.BaseSerializer;

/// <summary>
/// Writes entities, missions and settings as records and reads them again. A record contains only the kind, the variant and the data; everything else comes
/// from the game's template of that kind. Unknown kinds are logged and skipped.
/// </summary>
public class LevelSerializer(IGameInitializer initializer)
{
    private const int NoKind = 0; // stored in place of a kind if there is no entity, mission or setting

    protected IGameInitializer Initializer { get; } = initializer;

    public virtual void WriteEntity(IRecordWriter writer, Entity? entity) => writer.Record(() =>
    {
        entity?.GetParameter().OnSerialize();
        writer.WriteName("index").Int(entity is null ? NoKind : (int)KindOf(entity));
        writer.WriteName("displayType").Int(entity?.DisplayType ?? 0);
        WriteParameter(writer, entity?.GetParameter());
    });

    public virtual Entity? ReadEntity(IRecordReader reader) => reader.Record(items =>
    {
        var index = (EntityIndex)ReadKind(items, "index");
        if (index == NoKind) return null;
        if (Initializer.EntityTemplates.GetValueOrDefault(index)?.Clone() is not { } entity)
        {
            Debugger.Warning($"Initializer.EntityTemplates Not Contain {index}");
            return null;
        }

        if (items.TryMoveTo("displayType")) entity.DisplayType = items.Int();
        if (ReadParameter(items, entity.GetParameterType()) is { } parameter) entity.SetParameter(parameter);
        return entity;
    });

    public void WriteMission(IRecordWriter writer, Mission? mission) => writer.Record(() =>
    {
        writer.WriteName("missionIndex").Int((int?)mission?.Index ?? NoKind);
        WriteEntity(writer.WriteName("entityData"), mission?.MissionEntity);
        WriteParameter(writer, mission?.GetParameter());
    });

    public Mission? ReadMission(IRecordReader reader) => reader.Record(items =>
    {
        var index = (MissionIndex)ReadKind(items, "missionIndex");
        if (index == NoKind) return null;
        if (Initializer.MissionTemplates.GetValueOrDefault(index)?.Clone() is not { } mission)
        {
            Debugger.Error($"<color=red>CreateMission Failed: {index}</color>");
            return null;
        }

        if (items.TryMoveTo("entityData"))
        {
            if (ReadEntity(items) is { } entity) mission.MissionEntity = entity;
            else if (index != MissionIndex.REACH_TO_SCORE) return null; // a mission without a target could never be completed
        }

        if (ReadParameter(items, mission.GetParameterType()) is { } parameter) mission.SetParameter(parameter);
        return mission;
    });

    public void WriteSetting(IRecordWriter writer, GlobalSetting setting) => writer.Record(() =>
    {
        writer.WriteName("index").Int((int)setting.Index);
        WriteParameter(writer, setting.GetParameter());
    });

    public GlobalSetting? ReadSetting(IRecordReader reader) => reader.Record(items =>
    {
        var index = (GlobalSettingIndex)ReadKind(items, "index");
        if (Initializer.GlobalSettings.Find(template => template.Index == index)?.Clone() is not { } setting)
        {
            Debugger.Warning($"<color=red>Initializer.CreateGlobalSetting Not Contain {index}</color>");
            return null;
        }

        if (ReadParameter(items, setting.GetParameterType()) is { } parameter) setting.SetParameter(parameter);
        return setting;
    });

    /// <summary>Returns the kind to store, from which the entity can be restored. Falls back to the entity's index if the game has no such template.</summary>
    protected EntityIndex KindOf(Entity entity) => Initializer.EntityTemplates.ContainsKey(entity.StoredIndex) ? entity.StoredIndex : entity.Index;

    private static int ReadKind(IRecordReader items, string name) => items.TryMoveTo(name) ? items.Int() : NoKind;

    private void WriteParameter(IRecordWriter writer, Parameter? parameter) => writer.WriteName("extraParameter").Payload(
        parameter is null ? null : payload => RecordForms.Of(parameter.GetType()).Write(payload, parameter, this));

    /// <summary>Reads the data of an entity, mission or setting; null if it is missing or damaged. The template's data is used then.</summary>
    private Parameter? ReadParameter(IRecordReader items, Type type)
    {
        if (!items.TryMoveTo("extraParameter")) return null;
        try
        {
            var parameter = items.Payload(payload => (Parameter?)RecordForms.Of(type).Read(payload, this));
            if (parameter is ColorListAndRectParameter { ColorIndices: null })
            {
                Debugger.Error("The colorIndices of a CollectColorPiece are missing. Open the level in the editor and save it.");
                parameter.OnDeserialize();
            }

            return parameter;
        }
        catch (Exception error) when (error is InvalidDataException or NotSupportedException)
        {
            Debugger.Error($"<color=red>Deserialize Failed: {error.Message}</color>");
            return null;
        }
    }
}
