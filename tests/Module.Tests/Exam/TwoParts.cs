using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Stands in for the whole body, which takes long to load: the parts "Test1" and "Test2".</summary>
internal static class TwoParts
{
    public static void Install()
    {
        Catalogue.Current.AddSource(new TestTemplates());
        DBUtils._DBInstance.ExecuteSqls(
        [
            new SqlStatement("insert into kevr_template (template_name, model_name) values ('Test', 'Test1'), ('Test', 'Test2')"),
            new SqlStatement("""
                update kevr_noun set submodelList = '{"Test1":-1,"Test2":-1}', secondLoad = 'Test' where nounNo = 'JCMXST001M'
                """),
        ]);
    }
}
