using Velmor.Game.Save;
using Velmor.Game.Tests.Foundation;

namespace Velmor.Game.Tests.Save;

public class ApplicationControllerTests : TestRun
{
    readonly ApplicationController application;

    public ApplicationControllerTests() => application = Controller.Add<ApplicationController>();

    [Fact]
    public void A_language_is_chosen_for_the_next_start_or_put_in_force()
    {
        application.Set_LocalOptTextLanguage(LanguageType.FR);
        Assert.Equal((LanguageType.US, LanguageType.FR), (application.GetTextLanguage(), application.Get_LocalOptDisplayLanguage()));
        Assert.False(application.Set_OptTextLanguage(LanguageType.US));
        Assert.Equal(LanguageType.US, application.Get_LocalOptDisplayLanguage());
        Assert.True(application.Set_OptTextLanguage(LanguageType.UK));
        Assert.Equal(LanguageType.US, application.GetTextLanguage());
    }

    [Fact]
    public void Phrases_of_the_chat_change_places_and_go_back_alone()
    {
        application.Set_OptMiniMap(0);
        application.Swap_FixedFormChatTBL(0, 29);
        Assert.Equal((29, 0, 255),
            (application.Get_OptFixedFormChat(0), application.Get_OptFixedFormChat(29), application.Get_OptFixedFormChat(30)));
        application.Set_OptFixedFormChat(30, 5);
        application.Swap_FixedFormChatTBL(0, -1);
        Assert.Equal(["Swap_FixedFormChatTBL() IDX Error...", "Swap_FixedFormChatTBL() Idx_B Error..."], Complaints);
        application.RestoreDefaultOption();
        Assert.Equal((0, 0), (application.Get_OptFixedFormChat(0), application.Get_OptMiniMap()));
    }
}
