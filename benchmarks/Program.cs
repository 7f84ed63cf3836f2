using System.Globalization;
using Saucepan.Bench;

// Each class measures one matter and prints its figures; a new one only needs its line here.
new ColdModels().Measure();
new FirstPicture().Measure();
new Pictures().Measure();
new QuietTick().Measure();
new EntityCopy().Measure();
new GroupChanges().Measure();
new MotionTick().Measure();
new LoadingTicks().Measure();
new LooseFood().Measure();

namespace Saucepan.Bench
{
    internal static class Figure
    {
        public static void Print(string name, double value, string unit) =>
            Console.WriteLine(
                string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.####} {unit}")
            );
    }
}
