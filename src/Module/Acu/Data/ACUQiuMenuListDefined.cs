using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The lists of the older acupoint panel.</summary>
public sealed class ACUQiuMenuListDefined
{
    private const string OfMeridian =
        """
        select a.qiu, a.mingpai, b.acu_name from acu_noun_submodel a join acu_submodel b on a.qiu = b.qiu
        where a.no = ? and b.name is not null
        """;

    public static ACUQiuMenuListDefined Instance => World.Current.Single<ACUQiuMenuListDefined>();

    /// <summary>The points of a group, each once; points of several spots have a row for each elsewhere.</summary>
    public List<acu_submodel> GetAcuSubmodelBygroup_no(string BwName) => GetAcuSubmodelByJL(BwName);

    public List<acu_submodel> GetAcuSubmodelByJL(string jlNo)
    {
        List<acu_submodel> points = DBUtils._DBInstance.GetDataByField<acu_submodel>(OfMeridian, jlNo);
        points.ForEach(static point => point.acu_name = KeltoAcuSubmodelDefined.ListedName(point.qiu, point.acu_name));
        return points;
    }

    /// <summary>The group's row, or none for an unknown number.</summary>
    public acu_group? GetGroupName(string jlNo) =>
        DBUtils._DBInstance.GetDataByProperty<acu_group>("select * from acu_group where group_no = ?", jlNo).FirstOrDefault();

    /// <summary>One entry of the panel.</summary>
    public sealed class acu_submodel
    {
        public string qiu { get; set; } = "";

        public string mingpai { get; set; } = "";

        public string acu_name { get; set; } = "";
    }
}
