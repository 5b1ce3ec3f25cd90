using Engine;
using Engine.Ui;

public sealed class LayoutFileTests : UiTest
{
    public struct Price
    {
        public Label Amount;
    }

    public sealed class Offer : Component
    {
        public Label _Title = null!;
        public Button[] _Buttons = [];
        public Price _Price;
        public OfferLine? _Line;
        public Node? _Spare;
        public List<string> Heard { get; } = [];

        public void OnBuy(int count) => Heard.Add($"buy {count}");
        public void OnPress(Button button) => Heard.Add($"press {button.Text}");
    }

    public sealed class OfferLine : Component
    {
        public Label? _Words;
        public float Part { get; set; }
    }

    const string Whole = """
        <Offer size="400 300">
          <Label name="_Title" style="words" text="Summer"/>
          <Button name="_Buttons" text="one" click="OnBuy(3)"/>
          <Button name="_Buttons" text="two" click="OnPress(me)"/>
          <Box name="_Price"><Label name="Amount" text="12"/></Box>
          <Templates><OfferLine name="_Line"><Label name="_Words" text="row"/></OfferLine></Templates>
        </Offer>
        """;

    [Fact]
    public void Names_fill_fields_and_a_copy_has_its_own()
    {
        var first = Show(Whole).Need<Offer>();
        var second = Show(Whole.Replace("Summer", "Winter")).Need<Offer>();
        Assert.Equal(("Summer", "Winter"), (first._Title.Text, second._Title.Text));
        Assert.Equal(["one", "two"], first._Buttons.Select(button => button.Text));
        Assert.Equal("12", first._Price.Amount.Text);
        Assert.Same(first.Node, first._Buttons[1].Node.Parent);
        var row = first.Node.AddCopy(first._Line!);
        Assert.Same(row.Node, row._Words!.Node.Parent);
        Assert.NotSame(first._Line!._Words, row._Words);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("yes", 0)]
    [InlineData("0.5", 0.5f)]
    public void Part_is_the_layouts_own_word_only_with_yes(string value, float part)
    {
        Assert.Equal(part, Show($"""<OfferLine part="{value}"/>""").Need<OfferLine>().Part);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Clicks_call_the_class_above_with_what_the_layout_says()
    {
        var offer = Show(Whole).Need<Offer>();
        foreach (var button in offer._Buttons) button.Press();
        offer._Buttons[1].Interactable = false;
        offer._Buttons[1].Press();
        Assert.Equal(["buy 3", "press two"], offer.Heard);
    }

    [Theory]
    [InlineData("<Label style=\"word\" text=\"bad\"/>", "word")]
    [InlineData("<Lable text=\"bad\"/>", "Lable")]
    [InlineData("<Label texts=\"bad\"/>", "texts")]
    [InlineData("<Label size=\"wide\"/>", "size")]
    [InlineData("<Image sprite=\"nobody\"/>", "nobody")]
    [InlineData("<Image icon=\"nothing\"/>", "nothing")]
    [InlineData("<OfferLine><Label name=\"_Nowhere\"/></OfferLine>", "_Nowhere")]
    [InlineData("<Offer name=\"Empty\"/>", "_Title")]
    [InlineData("<Toggle><Button fill=\"both\"/></Toggle>", "Toggle")]
    [InlineData("<Label text=\"half\"", "")]
    public void A_mistake_is_reported_with_file_and_line_and_the_rest_stands(string mistake, string named)
    {
        var name = Write($"<Box size=\"400 300\">\n  <Label name=\"Sound\" text=\"good\"/>\n  {mistake}\n</Box>");
        var node = Layout.Need(name).Copy();
        Assert.Equal("good", node.Find("Sound")!.Need<Label>().Text);
        var fault = Layout.Check(name).First();
        Assert.StartsWith($"{name}.ui.xml(", fault);
        Assert.Contains(mistake.EndsWith('>') ? "(3)" : "(", fault);
        Assert.Contains(named, fault);
        Assert.Contains(Logged, line => line.Contains(fault));
    }

    [Fact]
    public void A_part_takes_changes_to_its_inner_nodes_and_children_in_its_place()
    {
        var part = Write("<Box style=\"face\"><Label name=\"_Title\" style=\"words\" text=\"old\"/><Column name=\"Place\" slot=\"yes\"/></Box>");
        var node = Show($"""
            <Offer size="400 300">
              <{part}><_Title name="_Title" text="new"/><Label name="Inside" text="here"/></{part}>
              <{part}/>
            </Offer>
            """);
        Assert.Equal("new", node.Need<Offer>()._Title.Text);
        Assert.Equal("Place", node.Find("Inside")!.Parent!.Name);
        Assert.Equal("old", node.Children[1].Find("_Title")!.Need<Label>().Text);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Texts_of_the_layout_are_translated_and_those_of_code_are_not()
    {
        var node = Show("<Column size=\"400 300\"><Label name=\"Fixed\" text=\"Fight\"/><Label name=\"Name\" text=\"Fight\"/></Column>");
        node.Find("Name")!.Need<Label>().Text = "Fight";
        Layout.Translate = text => text == "Fight" ? "Kämpfen" : text;
        try { Assert.Equal(("Kämpfen", "Fight"), (node.Find("Fixed")!.Need<Label>().Words, node.Find("Name")!.Need<Label>().Words)); }
        finally { Layout.Translate = text => text; }
    }
}
