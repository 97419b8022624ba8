/*
 * Answers from the sample data with a list of acupoints or diseases, and with the details of one
 * entry by its number.
 */
namespace Kelto.StandIn;

/// <summary>Meridians with their acupoints, and diseases with their treatment.</summary>
internal static class AcupunctureEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        // Only the exact category ACU_LIB gets the acupoints; another one, or none, gets the
        // diseases.
        app.OnGet("/v3/app/pewa/diseaseacupointdata/list", ask => Answer.Ok(new
        {
            list = ask["category"] == "ACU_LIB" ? sample.Study["acupoints"]["list"] : sample.Study["diseases"]["diseaseList"],
        }));
        app.OnGet("/v3/app/pewa/diseaseacupointdata/detail/{no}", ask =>
            sample.Study["diseases"]["diseaseDetail"]!.AsArray().FirstOrDefault(detail => detail!["no"]!.ToString() == ask["no"]) is { } found
                ? Answer.Ok(new { result = found["result"] })
                : Answer.Fail("没有找到相关内容"));
    }
}
