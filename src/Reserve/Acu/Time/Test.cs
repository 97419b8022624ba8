/*
 * Reads the clock once and derives the day and hour signs from it, so the main and paired points
 * of both methods and the closing printResult call describe the same moment.
 */
namespace Kelto.Module;

/// <summary>Prints what the three methods choose at this moment.</summary>
public static class Test
{
    public static void Main()
    {
        DateTime now = DateTime.Now;
        (_, _, string day, string hour) = ChineseCalendarConverter.GetChineseDateTime(now);
        string tortoise = Linggui8fa.GetMainXue(day, hour);
        // Needs the hour sign only, not the day.
        string flying = Feiteng8fa.GetMainXue(hour);
        Console.WriteLine($"当前时间：{now}");
        Console.WriteLine("日干支：" + day);
        Console.WriteLine("时干支：" + hour);
        Console.WriteLine($"灵龟八法主穴：{tortoise}    配穴：{Linggui8fa.GetPeixue(tortoise)}");
        Console.WriteLine($"飞腾八法主穴：{flying}    配穴：{Feiteng8fa.GetPeiXue(flying)}");
        ZiwuliuzhuNazhiFa.printResult(hour);
    }
}
