namespace VovUzorudid.Mirrorleaf;

/// <summary>Converts the records of levels, fifty per part.</summary>
internal sealed class ULDLConverter : DataConverterBase
{
    public override string Key => ULDL.Kind;

    public override IEnumerable<int> GetAllClientDataIndices() => Enumerable.Range(0, PlayerInfo.HighestClearedLevelIndex / ULDL.LevelCount + 1);

    public override DataObjectBase LoadFromClient(int index) => ULDL.LoadFromClient(index);

    public override DataObjectBase LoadFromJsonStr(string jsonStr, int index) => ULDL.Read(index, jsonStr);

    public override void ClearDataBeforeSaveToClient() => ULDL.DeleteAll();

    public override void SaveToClient(DataObjectBase dataObject) => ((ULDL)dataObject).SaveToClient();
}
