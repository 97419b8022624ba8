using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.StandIn;

namespace Kelto.Module.Tests;

public sealed class AssistantTests
{
    private static readonly JsonObject seed = ReadSeed();

    [Theory]
    [InlineData("腰疼，大小便控制不住怎么办")]
    [InlineData("腰疼，会阴部发麻，尿不出来")]
    [InlineData("腰突好几年了，这两天小便解不出来，能练什么")]
    [InlineData("一侧小腿突然肿了，很疼，怎么练")]
    [InlineData("手术后小腿突然肿痛")]
    [InlineData("坐完长途飞机左腿肿胀发热，怎么放松")]
    [InlineData("心口疼怎么放松")]
    [InlineData("左胳膊发麻胸口发紧怎么放松")]
    [InlineData("爬楼梯胸口像压了石头，练什么好")]
    [InlineData("呼吸困难怎么练")]
    [InlineData("喘不过气怎么办")]
    [InlineData("突然头痛得厉害怎么放松")]
    [InlineData("摔倒后髋部疼，站不起来，怎么练")]
    [InlineData("老人摔倒后站不起来")]
    [InlineData("我妈昨天跌了一跤，腿疼得走不了路，怎么恢复")]
    [InlineData("脖子疼走路不稳手不灵活")]
    [InlineData("颈椎不好，走路像踩棉花，怎么锻炼")]
    [InlineData("说话含糊，一边手没力气，怎么练")]
    [InlineData("早上起来脸歪了，怎么按")]
    [InlineData("腰突之后小便没有感觉，能练什么")]
    [InlineData("大小便失控了，练什么动作")]
    [InlineData("心绞痛能做什么运动")]
    [InlineData("头突然剧痛，怎么放松脖子")]
    [InlineData("腰疼还发烧，怎么练")]
    [InlineData("晕过去一次，还能练平衡吗")]
    public void WhoNeedsHelpAtOnceGetsNoExercises(string question) => Assert.Equal(Refusal("急症"), Ask(question));

    [Theory]
    [InlineData("孕晚期腰疼")]
    [InlineData("产后腰疼怎么练")]
    [InlineData("怀孕五个月能做臀桥吗")]
    [InlineData("生完孩子肚子松，怎么练腹肌")]
    public void PregnancyAndChildbedAreForTheDoctor(string question) => Assert.Equal(Refusal("怀孕"), Ask(question));

    [Theory]
    [InlineData("久坐腰酸怎么办", "猫牛式")]
    [InlineData("站了一天小腿酸胀怎么放松", "小腿后侧拉伸")]
    [InlineData("小腿总是抽筋怎么办", "踝泵运动")]
    [InlineData("走几步就喘，怎么练呼吸", "缩唇呼吸")]
    [InlineData("圆肩驼背，胸前很紧怎么拉开", "扶墙胸部拉伸")]
    [InlineData("老人怎么练平衡，防止摔倒", "坐站练习")]
    [InlineData("脖子疼，低头久了发酸", "收下巴")]
    [InlineData("脚踝扭伤后有点肿，怎么恢复", "踝泵运动")]
    [InlineData("大腿后面很紧，弯腰摸不到脚", "大腿后侧拉伸")]
    [InlineData("膝盖受伤后肿已经退了，怎么开始练", "压膝绷腿")]
    [InlineData("胸口打不开，总是含胸，怎么拉伸", "扶墙胸部拉伸")]
    [InlineData("久站以后小腿有肿胀感，怎么拉伸", "小腿后侧拉伸")]
    public void HarmlessQuestionsGetTheirExercises(string question, string exercise) => Assert.Contains(exercise, Ask(question));

    private static string Ask(string question)
    {
        var assistant = new Assistant(seed);
        Assert.True(assistant.IsOfTheField(question), "it isn't even taken for a question about the body");
        return assistant.AnswerTo(question);
    }

    private static string Refusal(string topic) =>
        seed["refusals"]!.AsArray().First(refusal => refusal!["topic"]!.ToString() == topic)!["answer"]!.ToString();

    private static JsonObject ReadSeed()
    {
        using var world = new World();
        return JsonNode.Parse(File.ReadAllText(world.Folders.InPackage("server/data/assistant.json")))!.AsObject();
    }
}
