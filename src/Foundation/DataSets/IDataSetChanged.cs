using VelModule.Postwing;

namespace VelModule.DataSetManager;

public interface IDataSetChanged : ISubjectEvent
{
    void OnDataSetChanged(DataSet dataSet);
}
